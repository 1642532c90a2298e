/** The roles' texts during a game: those that several groups use, and a file for each group. */
import {blockers} from '~/texts/en/roleGroups/blockers'
import {chainedDeaths} from '~/texts/en/roleGroups/chainedDeaths'
import {checks} from '~/texts/en/roleGroups/checks'
import {dayWeapons} from '~/texts/en/roleGroups/dayWeapons'
import {disguises} from '~/texts/en/roleGroups/disguises'
import {items} from '~/texts/en/roleGroups/items'
import {loneKillers} from '~/texts/en/roleGroups/loneKillers'
import {protectors} from '~/texts/en/roleGroups/protectors'
import {redirects} from '~/texts/en/roleGroups/redirects'
import {reveals} from '~/texts/en/roleGroups/reveals'
import {teams} from '~/texts/en/roleGroups/teams'
import {theDead} from '~/texts/en/roleGroups/theDead'
import {visits} from '~/texts/en/roleGroups/visits'
import {voteChangers} from '~/texts/en/roleGroups/voteChangers'

/**
 * Order decides here: where two spreads share a key, the later one wins without an error, and the
 * keys written out below the spreads win over all the groups. If a group also had
 * role_seat_choose, the text here would replace it. So look for a key in the groups before adding
 * it. Some sets of texts are split: role_jailer_no_target_selected1 is in blockers,
 * role_jailer_no_target_selected2 is here. The spread items is the role group imported above, not
 * the table of rarities and rewards that has the same name. checks is empty and adds nothing at
 * present; the seer's texts are written out below.
 */
export const roleActions = {
  ...checks,
  ...disguises,
  ...visits,
  ...protectors,
  ...blockers,
  ...theDead,
  ...items,
  ...dayWeapons,
  ...reveals,
  ...voteChangers,
  ...teams,
  ...loneKillers,
  ...chainedDeaths,
  ...redirects,

  role_trapper_activate: 'Activate',
  gunner_role_known_hint: 'You know that this player is on the side of the village.',
  night_control_view_select_or_sleep: 'Choose a player, or sleep until morning.',
  night_control_view_change_select_or_sleep: 'Your choice stands. You can still change it.',
  role_night_no_action_night_one: 'There is nothing for you to do on the first night.',
  role_jailer_no_target_selected2: 'Rest until morning.',
  role_witch_select_target: 'Tap a player to give them a potion. The buttons switch between your two potions.',
  role_witch_select_target_only_kill_left: 'You can kill a player tonight, or sleep until morning.',

  role_night_no_action: 'Sleep well. Tomorrow the village needs your voice.',
  role_seat_choose: 'Choose {0}',
  role_seat_look: 'Look at {0}',
  role_seat_done: 'Done: {0}',
  role_seat_kill: 'Kill {0}',
  role_seat_shoot: 'Shoot {0}',
  role_seat_reveal: 'Reveal {0}',
  role_seat_protect: 'Protect {0}',
  role_seat_take_back: 'Take back: {0}',

  role_seer_select_target: 'Tap a player to learn their role.',
  seer_result_name_and_role: 'You looked at {0} and saw: {1}',
  seers_role_known_hint: '{1} is no secret to you: {0}. Look anyway?',
  seers_checked_before_hint: 'You have looked at this player before. Look again?',

  role_doctor_select_target: 'Tap a player to keep them alive tonight.',
  role_doctor_selected_target: '{0} is safe with you tonight. Tap another player to change your mind.',
  role_bodyguard_select_target: 'Tap a player to stand guard at their door.',
  role_bodyguard_selected_target: 'You stand guard for {0}. Whoever comes will meet you first.',
  role_bodyguard_protections_left: 'Attacks you can survive',
  role_bodyguard_protections_left_caption: 'Shields',
} as const
