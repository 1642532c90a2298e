/** Answers that the local world does not give, but that other servers may. */
import {expect, test, vi} from 'vitest'
import {botApi} from '~/clans/bots/api'
import {clanApi} from '~/clans/api'
import {consentApi} from '~/consent/api'
import {customGameApi} from '~/customgames/api'
import {friendApi} from '~/friends/api'
import {inventoryApi} from '~/inventory/api'
import {creatorApi} from '~/linking/creators/api'
import {linkedAccountApi} from '~/linking/accounts/api'
import {eventApi} from '~/playerevents/api'
import {profileApi} from '~/profile/api'
import {shopApi} from '~/shop/api'
import {battlePassApi} from '~/shop/battlePass/api'
import {calendarApi} from '~/shop/calendars/api'
import {ticketApi} from '~/support/tickets/api'
import {wrappedApi} from '~/wrapped/api'
import {gameServerUrl} from '../../tests/requests.ts'

/**
 * Any text would do, also where it is passed as something else: the replaced fetch never looks at
 * the address.
 */
const playerId = 'p'
/**
 * Friends come as rows of plain values: 7 becomes the id "7" and "Fay" the username.
 */
const FRIEND = [7, 'Fay', 3]

// A row holds its name, the request, the status, the body and the expected result. Expecting
// undefined means that the request resolves to nothing, while "failed" means that it rejects: the
// refused flair does so although its status is 200.
test.each([
  ['nobody has asked to be friends', friendApi.getPendingFriendRequests, 204, undefined, []],
  ['no friend has written', () => friendApi.getPrivateChats({}), 204, undefined, []],
  ['ids of friends are numbers', friendApi.getFriends, 200, [FRIEND, ['', 'Nobody']], [{id: '7', username: 'Fay'}]],
  ['no note on a player', () => profileApi.getNoteForPlayer({playerId}), 204, undefined, undefined],
  ['no badges', () => profileApi.getBadgeIdsForPlayer({playerId}), 200, null, undefined],
  ['ids of players are numbers', () => profileApi.getPlayer({playerId}), 200, {id: 7}, {id: '7'}],
  ['no ticket', ticketApi.getGuardianTickets, 204, undefined, []],
  ['an outfit without a body paint', inventoryApi.getEquippedItems, 200, {avatarHatId: 'h'}, {avatarHatId: 'h'}],
  ['a figure that wears nothing', inventoryApi.getEquippedItems, 200, {}, {}],
  ['a figure that wears nothing', inventoryApi.getEquippedItems, 204, undefined, {}],
  ['no pledge', creatorApi.getOwnPledge, 400, {message: 'No'}, undefined],
  ['no bot', botApi.getOwnBot, 403, {message: 'No'}, undefined],
  ['no consent', () => consentApi.getConsent({type: 't'}), 404, {message: 'No'}, undefined],
  ['no events', () => eventApi.getEventSummary({playerId}), 403, {message: 'No'}, undefined],
  ['no yearly summary', wrappedApi.getWrapped, 404, undefined, undefined],
  ['no price', () => shopApi.getCustomGamePremiumPrice(playerId), 404, undefined, undefined],
  ['no calendar', calendarApi.getCurrentCalendarAndSeason, 404, {message: 'No'}, undefined],
  ['no season of the battle pass', battlePassApi.getCurrentBattlePassAndSeason, 204, undefined, {}],
  ['no clan found', () => clanApi.searchForClan({name: 'x', onlyPublic: true}), 400, undefined, undefined],
  ['a refused flair', () => clanApi.setFlairForPlayer({playerId, flair: 'x'}), 200, {message: 'No'}, 'failed'],
  ['no linked account', linkedAccountApi.getDiscordLinkedAccount, 200, {discordUsername: null}, undefined],
  [
    'no custom games on a server',
    () => customGameApi.getCurrentCustomGames({gameServerUrl, language: 'en', roleIcons: undefined}),
    404,
    undefined,
    undefined,
  ],
] as const)('%s', async (_, request, status, body, expected) => {
  // No body and a body of null are different cases: undefined sends nothing at all, which a 204
  // requires because Response throws when given a body with it, while null is sent as the text
  // "null".
  vi.stubGlobal('fetch', async () => new Response(body === undefined ? null : JSON.stringify(body), {status}))
  // A rejection becomes a value of its own, so a row that expects undefined cannot pass because
  // its request failed.
  const answer = await (request as () => Promise<unknown>)().catch(() => 'failed')
  // Objects may carry more members than the row names, so {} accepts any object but not undefined.
  // Lists must agree in length: of the two rows of friends sent, exactly one may come back.
  if (typeof expected === 'object') expect(answer).toMatchObject(expected)
  else expect(answer).toBe(expected)
})
