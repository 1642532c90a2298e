/** What a player is offered once the game is over. */
import type {Query} from '~/base/store'
import type {TextKey} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {featureHooks} from '~/game/operations/featureHooks'
import {
  canDoubleXp,
  canPlayAgain,
  canPlayAgainWithFriends,
  canViewAds,
  hostHasLeft,
  showWaitingForHost,
} from '~/game/state/queries/after'
import {KEY_WINNERS} from '~/game/state/results'

export const selfHasWon: Query<boolean> = state => !!KEY_WINNERS(state)[ownPlayerId(state) ?? '']

/** The title of the button, or nothing when there is no way to play on from here. */
export const playAgainTitle: Query<TextKey | undefined> = state => {
  if (showWaitingForHost(state)) return hostHasLeft(state) ? 'custom_play_again_host_left' : 'custom_play_again_waiting'
  if (canPlayAgainWithFriends(state)) return 'game_over_play_again_with_friends'
  return canPlayAgain(state) ? 'game_over_play_again' : undefined
}

export const mayDoubleXp: Query<boolean> = state => canDoubleXp(state) && featureHooks().ads.canWatch(state)
export const hasFreeCoins: Query<boolean> = state => canViewAds(state) && featureHooks().ads.canWatch(state)
