/*
 * Picks the night panel's text from whether the role can choose now, whether it has chosen, and
 * the day.
 */
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {Invitation} from '~/game/roles/kit/NightText'
import {KEY_DAY} from '~/game/state/phase'

interface SecondNightTextProps {
  readonly canSelect: Query<boolean>
  readonly hasSelected: Query<boolean>
  /** The instruction. */
  readonly invites: string
}

/** The night panel's text of a role that may choose from the second night on. */
export function SecondNightText({canSelect, hasSelected, invites}: SecondNightTextProps) {
  const isOpen = useQuery(canSelect)
  const hasChosen = useQuery(hasSelected)
  const day = useQuery(KEY_DAY)
  // Tested before the day, so a role that can already choose on day 1 gets its instruction; a
  // choice made matters only while choosing is open.
  if (isOpen) return hasChosen ? strings.night_control_view_change_select_or_sleep : invites
  if (day === 1) return sentences(strings.role_night_no_action_night_one, strings.role_jailer_no_target_selected2)
  return <Invitation invites={strings.role_night_no_action} />
}
