/** Chooses a victim each night, and sees whom the bandit has chosen. */
import type {Query} from '~/base/store'
import {seatAbility} from '~/game/roles/kit/ability'
import {playerOfDay} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {except, hasId, killablePlayer, livingPlayerWhile, matchingAll} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformNonVillagerKillingNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {playerIsAlive} from '~/game/state/queries/people'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {featureFlag} from '~/settings/featureFlags/state'
import {SOUNDS} from '~assets/out/sounds'

const KEY_ACCOMPLICES_BANDIT_ID = game.key<string>('accomplice-bandit-id')
/**
 * Lets a dead accomplice see `target`: a living one passes its gate in any case, a dead one only
 * while this is true. Otherwise the own last choice stays hidden.
 */
const KEY_IS_OTHER_ACCOMPLICE_TARGET = game.key('accomplice-is-other-target', false)

/**
 * By night a living accomplice sees the votes, a dead one only with the feature flag on. By day
 * the gate is shut, whatever is still stored.
 */
export const seesGangVotes = allOf(
  isNight,
  state => selfIsAlive(state) || featureFlag('deadAccompliceInfoActive')(state),
)

/** A dead accomplice is told the successor's choice in place of the own. */
export const target = playerOfDay(
  'accomplice-select-target-player-id',
  'accomplice-select-target-day',
  'SET_ACCOMPLICE_SELECT_TARGET',
  {
    among: livingPlayerWhile(
      allOf(seesGangVotes, state => selfIsAlive(state) || KEY_IS_OTHER_ACCOMPLICE_TARGET(state)),
    ),
  },
)
/**
 * Needs only `seesGangVotes`, so the bandit's vote can show to a dead accomplice even where
 * `target` is withheld.
 */
const banditVote = playerOfDay('accomplice-bandit-vote', 'accomplice-bandit-vote-day', 'SET_BANDIT_VOTE', {
  among: livingPlayerWhile(seesGangVotes),
})

export const isVotedByBandit = banditVote.playerIsSelected
export const isAccomplicesBandit = hasId(KEY_ACCOMPLICES_BANDIT_ID)
/**
 * Reads the id first and then asks about that player, so the answer follows a change of bandit as
 * well as the bandit's death.
 */
export const isAccompliceOfAliveBandit: Query<boolean> = state => playerIsAlive(KEY_ACCOMPLICES_BANDIT_ID(state))(state)

/**
 * The own bandit is taken out of the targets here, so the seat of the partner offers no attack.
 */
export const ambush = seatAbility({
  when: canPerformNonVillagerKillingNightAction,
  targets: matchingAll(killablePlayer, except(isAccomplicesBandit)),
  choice: target,
  send: ({playerId}) => send('accomplice-select-target', {playerId}),
  sound: SOUNDS.ACCOMPLICE_SELECT,
})

/**
 * The server's state writes to the very keys that `target` reads. Player and day have to arrive
 * together, since the choice belongs to one day.
 */
export const events = {
  'accomplice-state': game.sets('ACCOMPLICE_SET_STATE', {
    targetPlayerId: target.KEY_PLAYER_ID,
    day: target.KEY_CHOSEN_DAY,
    otherAccompliceTarget: KEY_IS_OTHER_ACCOMPLICE_TARGET,
  }),
  'accomplice-bandit': game.sets('SET_ACCOMPLICES_BANDIT_ID', {playerId: KEY_ACCOMPLICES_BANDIT_ID}),
  'accomplice-bandit-vote': banditVote.setState,
} satisfies RoleState['events']
