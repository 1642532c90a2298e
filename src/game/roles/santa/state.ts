/** One greeting a night: a call for everybody, or a gift for a dead player. */
import {get, not, set, update, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {buttonAbility} from '~/game/roles/kit/ability'
import {eventCounter} from '~/game/roles/kit/events'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {present} from '~/game/roles/santa/present'
import {send} from '~/game/send'
import {KEY_DAY} from '~/game/state/phase'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'

const KEY_SANTA_HOHOHO_COUNT = game.key('santa-hohoho-count', 2)
const KEY_SANTA_GIFT_COUNT = game.key('santa-gift-count', 4)
/** A call sets it too. */
const KEY_SANTA_USED_DAY = game.key<number>('santa-gift-used-day')

/**
 * Lets the server's snapshot overwrite both stocks and the day, including what was counted here
 * after a send.
 */
const setState = game.sets('SANTA_SET_STATE', {
  hohohoCount: KEY_SANTA_HOHOHO_COUNT,
  giftCount: KEY_SANTA_GIFT_COUNT,
  usedDay: KEY_SANTA_USED_DAY,
})
/**
 * Takes one call from the stock and writes the same day key as the gift. From 2 calls on day 3 it
 * goes to 1 call and used day 3, which closes both abilities until the day changes.
 */
const hohohoSent = game.on('SANTA_HOHOHO_USED', state => {
  const spent = update(state, KEY_SANTA_HOHOHO_COUNT, count => count - 1)
  return set(spent, KEY_SANTA_USED_DAY, get(state, KEY_DAY))
})

/**
 * One kind left is enough: 0 calls and 1 gift still count as stock.
 */
export const hasStock: Query<boolean> = state => KEY_SANTA_HOHOHO_COUNT(state) + KEY_SANTA_GIFT_COUNT(state) > 0

export const hohohosReceived = eventCounter('santa-hohohos-received', 'SANTA_HOHOHO_RECEIVED')
export const giftsReceived = eventCounter('santa-gifts-received', 'SANTA_GIFT_RECEIVED')

/**
 * Must be created before `hohoho`, which reads `gift.usedToday` while the module loads.
 */
export const gift = present({
  armed: switchOfDay('santa-gift-active-day', 'SANTA_SELECT_ACTIVE'),
  count: KEY_SANTA_GIFT_COUNT,
  usedDay: KEY_SANTA_USED_DAY,
  receiverKey: 'santa-gift-receiver-id',
  usedAction: 'SANTA_GIFT_USED',
  // A function, so the texts are looked up when a question is built and not when the module loads.
  texts: () => ({title: strings.role_santa_name, question: strings.role_santa_send_gift}),
  image: 'santa_gift_bar',
  hintId: roleHintIds.SANTA_GIFT_HINT,
  send: playerId => send('santa-give-gift', {playerId}),
})

/**
 * Shares the gift's day check but has its own stock, so a gift sent tonight blocks the call
 * without using one up.
 */
export const hohoho = buttonAbility({
  when: allOf(canPerformNightAction, not(gift.usedToday)),
  uses: KEY_SANTA_HOHOHO_COUNT,
  question: () => ({
    title: strings.role_santa_name,
    msg: strings.role_santa_send_hohoho,
    positiveBtnText: strings.common_send,
    image: 'santa_hohoho_bar',
    hintId: roleHintIds.SANTA_HOHOHO_HINT,
  }),
  send: () => send('santa-hohoho'),
  onSent: () => hohohoSent(),
})

/**
 * The two received events carry nothing over into the state; they only raise a counter, and the
 * overlay reacts to that.
 */
export const events = {
  'santa-state': setState,
  'santa-hohoho-received': () => hohohosReceived.happened(),
  'santa-gift-received': () => giftsReceived.happened(),
} satisfies RoleState['events']
