/** Chooses the night's victim by a vote. With several serial killers, each sees the votes of all. */
import type {Query, RootState} from '~/base/store'
import {ownId} from '~/core/state/ownPlayer'
import {changeVoting} from '~/game/operations/voting'
import type {SeatAbility} from '~/game/roles/kit/ability'
import {playEffect} from '~/game/roles/kit/events'
import {allOf, not} from '~/game/roles/kit/gates'
import {killablePlayer} from '~/game/roles/kit/targets'
import {KEY_PHASE_ACTION_TIME_IS_OVER} from '~/game/state/phase'
import {canPerformNonVillagerKillingNightAction} from '~/game/state/queries/effects'
import {isNight} from '~/game/state/queries/status'
import {KEY_VOTINGS} from '~/game/state/votes'
import {SOUNDS} from '~assets/out/sounds'

const voting = (state: RootState) => KEY_VOTINGS(state)['serial-killer']!
const showsVotes = allOf(isNight, not(KEY_PHASE_ACTION_TIME_IS_OVER))

export const targetId: Query<string | undefined> = state => voting(state).getVotesByPlayer(ownId(state) ?? '')[0]

export const stab: SeatAbility = {
  playerIsSelectable: playerId => allOf(canPerformNonVillagerKillingNightAction, killablePlayer(playerId)),
  playerIsSelected: playerId => state => showsVotes(state) && voting(state).isVotedFor(playerId),
  tap: playerId => (dispatch, getState) => {
    const state = getState()
    const voterId = ownId(state)
    if (!voterId) return
    const isDeselect = targetId(state) === playerId
    const changed = isDeselect ? voting(state).removeVotes(voterId) : voting(state).setVote(voterId, playerId)
    if (dispatch(changeVoting(changed, playerId)))
      dispatch(playEffect(isDeselect ? SOUNDS.TAP : SOUNDS.SERIAL_KILLER_SELECT))
  },
}
