import type {ReactNode} from 'react'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {isNewMoon} from '~/game/state/queries/effects'

/** Wraps the night text of a role that cannot kill under a new moon. */
export function KillerText({children}: {readonly children: ReactNode}) {
  return useQuery(isNewMoon) ? strings.role_night_new_moon : children
}
