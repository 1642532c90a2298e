/** The four seats of the tutorial. */
import type {PlainObject} from '~/base/record'
import type {Operation, RootState} from '~/base/store'
import {KEY_PLAYER, ownPlayerId} from '~/core/state/ownPlayer'
import {setAllPlayers} from '~/game/operations/players'
import {KEY_FASHIONED_AVATAR} from '~/inventory/state/dressing'

export const COACH_ID = 'a'
/**
 * Shared by the three bots; each adds its own paint, clothes and hair.
 */
const face = {gravestoneId: 'fet3', avatarEyesId: 'xyev', avatarMouthId: '3ofm'}
const BOTS = [
  {
    id: COACH_ID,
    username: 'Coach',
    items: {...face, bodyPaintId: 'gc5p', avatarClothesBodyId: 'ejih', avatarHairId: 'r86e', avatarGlassesId: 'wo9v'},
  },
  {
    id: 'b',
    username: 'Sharon',
    items: {...face, bodyPaintId: 'xKF', avatarClothesBodyId: '2qxv', avatarHairId: 'es4z', avatarHatId: '5il9'},
  },
  {
    id: 'c',
    username: 'Robin',
    items: {...face, bodyPaintId: 'bGX', avatarClothesBodyId: 'tud8', avatarHairId: 'zedh'},
  },
]
/**
 * The order matters: it gives the seat numbers and the order in which `werewolfId` searches.
 */
export const BOT_IDS = BOTS.map(({id}) => id)

/** The player has seat 1. */
export const seatNumberOf = (botId: string) => BOT_IDS.indexOf(botId) + 2

/**
 * The player comes first, so the player's `gridIdx` is 0 and that of 'a' is 1. `seatNumberOf`
 * counts the same places from 1: 'a' has seat 2.
 */
export function tutorialSeats(state: RootState): PlainObject[] {
  const {id, username, level} = KEY_PLAYER(state) ?? {}
  const people = [{id, username, level}, ...BOTS.map(bot => ({id: bot.id, username: bot.username, level: 1}))]
  return people.map((person, gridIdx) => ({...person, gridIdx, isAlive: true, connectionStatus: 'connected'}))
}

/**
 * Without a body paint no items are spread in, and only the profile icon remains.
 */
function ownLook(state: RootState): PlainObject {
  const avatar = KEY_FASHIONED_AVATAR(state)
  return {
    ...(avatar?.bodyPaint && avatar.asEquippedItemsRequest()),
    profileIconInfo: KEY_PLAYER(state)?.profileIconInfo,
  }
}

/**
 * The count includes the player: 1 seats the player alone, 4 adds all bots.
 */
export const tutorialSetPlayers =
  (count: number): Operation =>
  (dispatch, getState) => {
    const state = getState()
    // Looks are given for all bots, even those whose seats are cut off by `slice` below.
    const looks = Object.fromEntries(BOTS.map(({id, items}): [string, PlainObject] => [id, items]))
    looks[ownPlayerId(state) ?? ''] = ownLook(state)
    for (const change of setAllPlayers(tutorialSeats(state).slice(0, count), looks, state))
      void (typeof change === 'function' ? dispatch(change) : dispatch(change))
  }
