/** A present for a dead player, at most one a night: Santa's gift and the easter bunny's egg. */
import {get, not, set, update, type Key, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility, type BarAbility} from '~/game/roles/kit/ability'
import {explain} from '~/game/roles/kit/explain'
import {allOf} from '~/game/roles/kit/gates'
import type {Switch} from '~/game/roles/kit/switches'
import {deadPlayer, hasId, matchingAll} from '~/game/roles/kit/targets'
import {isToday, KEY_DAY} from '~/game/state/phase'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {deadPlayersWhoAreConnected, playerIsConnected} from '~/game/state/queries/people'
import {game} from '~/game/state/slice'
import type {PictureName} from '~assets/out/pictures'

interface PresentOptions {
  readonly armed: Switch
  readonly count: Key<number>
  /**
   * The day of the last use. The key belongs to the caller, so another ability that writes it also
   * closes this one for the night.
   */
  readonly usedDay: Key<number | undefined>
  readonly receiverKey: string
  readonly usedAction: string
  readonly texts: () => {readonly title: string; readonly question: string}
  readonly image: PictureName
  readonly hintId: string
  readonly send: (playerId: string) => boolean
}

export type Present = ReturnType<typeof present>

export function present({armed, count, usedDay, receiverKey, usedAction, texts, image, hintId, send}: PresentOptions) {
  const KEY_RECEIVER_ID = game.key<string>(receiverKey)
  // Named after the receiver key, so presents with different receiver keys count apart.
  const KEY_SENT_COUNT = game.key(`${receiverKey}-sent-count`, 0)
  // The three writes are chained, each on the state that the one before returned; starting again
  // from `state` would lose the earlier ones. With 4 left and 0 sent, one present leaves 3 and 1,
  // and records today and the receiver.
  const used = game.on<{playerId: string}>(usedAction, (state, {playerId}) => {
    const spent = update(state, count, left => left - 1)
    const sent = update(spent, KEY_SENT_COUNT, total => total + 1)
    return set(set(sent, usedDay, get(state, KEY_DAY)), KEY_RECEIVER_ID, playerId)
  })
  const usedToday: Query<boolean> = isToday(usedDay)

  const give = armedAbility({
    armed,
    when: allOf(canPerformNightAction, not(usedToday)),
    uses: count,
    targets: matchingAll(deadPlayer, playerIsConnected),
    question: ({playerName}) => ({
      title: texts().title,
      msg: strings.formatString(texts().question, playerName),
      positiveBtnText: strings.common_send,
      hintId,
    }),
    send: ({playerId}) => send(playerId),
    onSent: (_, {playerId}) => used({playerId}),
  })

  const button: BarAbility = {
    ...give,
    // Replaces only the press of `give`. The connected dead are counted at the moment of pressing:
    // with nobody to choose from, an explanation opens instead of the selection.
    press: () => (dispatch, getState) => {
      if (deadPlayersWhoAreConnected(getState()) > 0) return dispatch(give.press())
      dispatch(explain({title: texts().title, msg: strings.role_santa_send_gift_no_players, image}))
    },
  }

  /** Rises with each present for this player. */
  const sentTo = (playerId: string): Query<number> => {
    const isReceiver = hasId(KEY_RECEIVER_ID)(playerId)
    // Counts for the present's latest receiver only. If the second present goes to another player,
    // that player's number jumps from -Infinity to 2 and the first one's drops to -Infinity; a
    // second one for the same player goes from 1 to 2. A first present thus also counts as a rise.
    return state => (isReceiver(state) ? KEY_SENT_COUNT(state) : -Infinity)
  }

  return {give, button, usedToday, sentTo}
}
