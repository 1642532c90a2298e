/** Sends one egg a night to a dead player. The other dead see the bunny hop by. */
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {eventCounter} from '~/game/roles/kit/events'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {present} from '~/game/roles/santa/present'
import {send} from '~/game/send'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'

/**
 * Holds 4 until a state message brings another count, so `hasEggs` is already true before the
 * first message.
 */
const KEY_EASTER_BUNNY_EGG_COUNT = game.key('easter-bunny-egg-count', 4)
const KEY_EASTER_BUNNY_USED_DAY = game.key<number>('easter-bunny-egg-used-day')
const setState = game.sets('EASTER_BUNNY_SET_STATE', {
  eggCount: KEY_EASTER_BUNNY_EGG_COUNT,
  usedDay: KEY_EASTER_BUNNY_USED_DAY,
})

export const hasEggs: Query<boolean> = state => KEY_EASTER_BUNNY_EGG_COUNT(state) > 0

export const hopsReceived = eventCounter('easter-bunny-hops-received', 'EASTER_BUNNY_HOP_RECEIVED')
export const eggsReceived = eventCounter('easter-bunny-eggs-received', 'EASTER_BUNNY_EGG_RECEIVED')

/**
 * Works on the same count and used-day keys that `setState` writes. A message from the server
 * therefore reaches the button and the seats without a further step, and a second copy of either
 * value would have to be kept in step by hand.
 */
export const egg = present({
  armed: switchOfDay('easter-bunny-egg-active-day', 'EASTER_BUNNY_SELECT_ACTIVE'),
  count: KEY_EASTER_BUNNY_EGG_COUNT,
  usedDay: KEY_EASTER_BUNNY_USED_DAY,
  receiverKey: 'easter-bunny-egg-receiver-id',
  usedAction: 'EASTER_BUNNY_EGG_USED',
  // Being a function, it reads the texts when it is called and not while the module loads.
  texts: () => ({title: strings.role_easter_bunny_name, question: strings.role_easter_bunny_send_egg}),
  image: 'easterbunny_egg_bar',
  hintId: roleHintIds.EASTER_BUNNY_EGG_HINT,
  send: playerId => send('easter-bunny-give-egg', {playerId}),
})

/**
 * The hop and egg messages are only counted and their content is ignored. Two equal messages in a
 * row thus still make a difference, as 1 becomes 2.
 */
export const events = {
  'easter-bunny-state': setState,
  'easter-bunny-hop-received': () => hopsReceived.happened(),
  'easter-bunny-egg-received': () => eggsReceived.happened(),
} satisfies RoleState['events']
