/** On phones, too, the world has what was chosen in the inventory, whichever way it is left. */
import {expect, test, vi} from 'vitest'
import {READY_PLAYER} from '../server/auth/accounts.ts'
import {tables} from '../server/core/gameModes.ts'
import {villagers} from '../server/core/villagers.ts'
import {gameServers} from '../server/games/gameServer.ts'
import type {World} from '../server/world.ts'
import type {Phone} from './phones/phone.ts'
import {startPhone} from './phones/start.ts'

/** Wide enough for the bar with the friends. */
const TABLET = {width: 1180, height: 820}
/**
 * One way to leave the inventory. The result is awaited, so a way may finish at once or take
 * several taps.
 */
type Way = (phone: Phone, world: World) => unknown

/**
 * A finished swipe is reported by the native screen in front, which is the last `RNSScreen` among
 * the views. One dismissed screen is what a single swipe gives.
 */
const swipe: Way = ({screen}) => {
  const front = screen.views().findLast(({type}) => type === 'RNSScreen')!
  screen.send(front, 'topDismissed', {dismissCount: 1})
}
/**
 * The invitation is made on the server first, because the notification has to carry the ids of a
 * game that exists. The tap itself is the event that the notification module would send.
 */
const acceptInvitation: Way = ({modules}, world) => {
  const [server] = gameServers(world)
  server.inviteToHostedGames(READY_PLAYER.id)
  const {gameId, gameMode} = tables(world).invitations.find(each => each.targetPlayerId === READY_PLAYER.id)!
  const data = {action: 'friends-invited-to-game', gameId, gameMode, serverUrl: `${world.address}/${server.name}`}
  const tap = {notification: {request: {content: {data}}}}
  modules.ExpoNotificationsEmitter.emit('onDidReceiveNotificationResponse', tap)
}
async function watchFriend(phone: Phone) {
  for (const label of [/^Friends/, /^Watch the game/, 'Watch']) await phone.tap(label)
}

test.each([
  ["the bar's back button", 'ios', phone => phone.tap('Back')],
  ["the phone's back button", 'android', phone => phone.emit('hardwareBackPress', {})],
  ['a swipe from the edge', 'ios', swipe],
  ["a friend's game", 'android', watchFriend],
  ['an invitation', 'android', acceptInvitation],
  ['a look at another app', 'ios', phone => phone.emit('appStateDidChange', {app_state: 'background'})],
] as const satisfies readonly (readonly [string, 'android' | 'ios', Way])[])(
  'others see the chosen hat after %s (%s)',
  async (_, os, leave) => {
    // Only the way through a friend's game needs the bar with the friends, and so the tablet.
    const {phone, world} = await startPhone(os, {display: leave === watchFriend ? TABLET : undefined})
    for (const label of [/^I am at least/, /^I accept the terms/, 'Accept', 'Play as Maren']) await phone.tap(label)
    const {outfit} = villagers(world).find(READY_PLAYER.id)!
    for (const label of ['Inventory', /^Hat 1,/]) await phone.tap(label)
    // Without a hat at the outset, one that is found later must come from the choice made here.
    expect(outfit.avatarHatId).toBeUndefined()
    await leave(phone, world)
    // The villager is looked up anew at each try, so the check also holds if the outfit is
    // replaced as a whole.
    await vi.waitFor(() => expect(villagers(world).find(READY_PLAYER.id)!.outfit.avatarHatId).toBeDefined(), 10_000)
    for (const server of gameServers(world)) server.close()
    expect(phone.errors).toEqual([])
  },
  60_000,
)
