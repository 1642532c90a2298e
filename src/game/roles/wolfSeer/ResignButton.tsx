/*
 * Shows a button for the ability and intro it is given from the second night on, and renders
 * nothing before that.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import type {BarAbility} from '~/game/roles/kit/ability'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {fromNight} from '~/game/roles/kit/gates'

export function ResignButton(props: {readonly ability: BarAbility; readonly introId: string}) {
  const isShown = useQuery(fromNight(2))
  return isShown && <AbilityButton {...props} image="wolf_seer_resign" label={strings.wolf_seer_resign_confirm} />
}
