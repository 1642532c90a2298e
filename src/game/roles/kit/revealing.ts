/** For the roles that reveal another player's role. */
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility} from '~/game/roles/kit/ability'
import {afterFirstDiscussion, allOf} from '~/game/roles/kit/gates'
import {switchOfDay} from '~/game/roles/kit/switches'
import type {PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {playerById} from '~/game/state/queries/people'
import {game} from '~/game/state/slice'
import {featureFlag} from '~/settings/featureFlags/state'
import type {Sound} from '~assets/out/sounds'

/** Under the older rules, a role that the own player knows cannot be revealed. */
export const revealablePlayer: PlayerTest = playerId => state =>
  featureFlag('season36RoleQOLEnabled')(state) || !playerById(playerId)(state)?.role

/**
 * What differs between the two roles; the keys, the question and the command are built from the
 * role's name or shared.
 */
interface RevealOptions {
  readonly when: Query<boolean>
  readonly targets: PlayerTest
  readonly sound?: Sound
}

/** The one reveal of the pacifist and the wolf pacifist. */
export function pacifistReveal(role: 'pacifist' | 'wolf-pacifist', {when, ...options}: RevealOptions) {
  // For "wolf-pacifist" this gives WOLF_PACIFIST, so its actions and keys stay apart from those of
  // the pacifist.
  const prefix = role.toUpperCase().replace('-', '_')
  // One flag for the whole game, not bound to a day: after it turns true, a new day does not bring
  // the reveal back.
  const revealUsed = game.key(`${role}-reveal-used`, false)
  const setRevealed = game.sets(`${prefix}_SET_REVEALED`, {revealed: revealUsed})
  // `when` is taken out of the options so that it can be narrowed here: the caller's condition and
  // the end of the first discussion must both hold.
  const reveal = armedAbility({
    ...options,
    armed: switchOfDay(`${role}-reveal-day`, `${prefix}_SET_REVEAL_SELECTED_DAY`),
    when: allOf(when, afterFirstDiscussion),
    isSpent: revealUsed,
    // Reads the flag when the question is built, so the wording follows the state of that moment.
    question: ({playerName}, state) => ({
      title: strings.common_reveal,
      msg: strings.formatString(
        featureFlag('privateRoleRevealsEnabled')(state)
          ? strings.role_pacifist_reveal_private_msg
          : strings.role_pacifist_reveal_msg,
        playerName,
      ),
      positiveBtnText: strings.common_reveal,
      image: 'pacifist_voting_sticker',
    }),
    send: ({playerId}) => send(`${role}-reveal`, {playerId}),
    // Marks the reveal as spent from this side, through the same action that callers get as
    // setRevealed.
    onSent: () => setRevealed({revealed: true}),
  })
  return {reveal, setRevealed}
}
