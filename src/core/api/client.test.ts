/*
 * Checks the API client from two sides. The first suite replaces fetch with a queue of prepared
 * answers and looks at the exact addresses, headers and bodies sent, and at which answers become
 * records, errors or nothing. The second sends each request once to a simulated server world,
 * taking its arguments and its expectation from one typed table. The rows of that table share a
 * single world and a single clock, so they run in the order written, and later rows build on what
 * earlier ones claimed, sent or changed. Arguments that depend on the world are functions, called
 * just before their request.
 */
import {beforeAll, beforeEach, describe, expect, test, vi} from 'vitest'
import {requestAccount} from '~/base/http/account'
import {config} from '~/base/config'
import {ApiClient} from '~/core/api/client'
import {BattlePassAndSeason, FriendsInvitationRewards, GoldenWheelConditions, HiddenAndFavoriteItemIds, RotatingOffers} from '~/core/records/answers'
import {CheckAppVersionResponse, DeleteCacheResponse, GetMeAndCheckAppVersionResponse} from '~/core/records/appVersion'
import {PurchasableItems} from '~/core/records/catalogue'
import {DailyRewardsClaimable} from '~/core/records/dailyRewards'
import {HighScore} from '~/core/records/highScore'
import {HonorReward, HonorSeason} from '~/core/records/honor'
import {MetaItems} from '~/core/records/metaItems'
import {NewItemIds} from '~/core/records/newItemIds'
import {Player} from '~/core/records/player'
import {SantaLetterAndGiftResponse} from '~/core/records/rewards'
import {MESSAGING_TOKEN_WARNING} from '~/core/storage'
import {Friend} from '~/friends/records/friend'
import {FriendRequest} from '~/friends/records/friendRequest'
import {PlayerSearchView} from '~/friends/records/playerSearchView'
import {PrivateChatMessage} from '~/friends/records/privateChatMessage'
import {EquippedItems} from '~/inventory/records/avatar'
import {AvatarSlot} from '~/inventory/records/avatarSlot'
import {FashionedAvatar} from '~/inventory/records/fashionedAvatar'
import {Inventory} from '~/inventory/records/inventory'
import {OwnedRoleIcon, OwnedRoseSkin} from '~/inventory/records/ownedItems'
import {answer, stored} from '~/platform/fake/current'
import {ActiveGameModes} from '~/play/records/activeGameModes'
import {RolesMetaData} from '~/roles/records/rolesMetaData'
import {BattlePass, BattlePassPlayerCoinShop} from '~/shop/records/battlePass'
import {AvatarItemSet, AvatarItemsSetWithRenderedAvatarImages} from '~/shop/records/itemSets'
import {GemOffer} from '~/shop/records/offers'
import {WheelPlayerState, WheelReward} from '~/shop/records/wheel'
import {READY_PLAYER} from '../../../server/auth/accounts.ts'
import {tables} from '../../../server/core/gameModes.ts'
import {belongings} from '../../../server/core/belongings.ts'
import {catalogue} from '../../../server/core/catalogue.ts'
import {friendships} from '../../../server/core/friendships.ts'
import {villagers} from '../../../server/core/villagers.ts'
import {visitWorld} from '../../../tests/visitWorld'

/**
 * The player whose belongings, friendships and games the table prepares. It stays the same id even
 * while a row has somebody else signed in.
 */
const ME = READY_PLAYER.id
/**
 * The moment at which the world starts, in milliseconds. The chat rows send and later delete a
 * message dated DECEMBER - 1000, which is 09:59:59 UTC on that day; both need the same date for
 * the same message.
 */
const DECEMBER = Date.parse('2030-12-06T10:00:00Z')
type Api = typeof ApiClient
type Name = keyof Api
/**
 * The first argument of a request without its undefined, so a row can be checked against what that
 * request takes. The table maps over every Name with no optional keys, so a request added to the
 * client without a row is a type error.
 */
type Given<N extends Name> = NonNullable<Parameters<Api[N]>[0]>
/** The class of the record, or of each in a list; or what must hold for a plain answer. */
type Expected = (abstract new (...args: any[]) => object) | ((answer: any) => unknown)
/**
 * Strict on purpose: null, false or an empty list would not count as nothing here.
 */
const nothing = (value: unknown) => value === undefined
/**
 * Tells a record class from a check by its source text, since both are functions at run time.
 * Arrow functions begin with their parameters, and built-ins such as Boolean and Array.isArray
 * read "function ...", so those are called with the answer instead of being used for instanceof.
 * The class syntax has to survive the build for this to work.
 */
const isClass = (expected: Expected): expected is abstract new () => object => String(expected).startsWith('class')
/**
 * Reads the raw slots with the catalogue's items and expects a body paint in each. It uses items
 * only when called, because the catalogue is not yet loaded when the table is built.
 */
const slots = (sent: object[]) =>
  AvatarSlot.fromAvatarItemIdsObjectArray(sent, items.avatarItems, items.backgrounds, items.bodyPaints).every(slot => slot.bodyPaint)

/**
 * Set in beforeAll, as is items below. The table is built while the module loads, before either
 * has a value, so a row may touch them only inside a function.
 */
let visit: ReturnType<typeof visitWorld>
let items: PurchasableItems
/**
 * Has to stand above the table, because several rows read it at once and not inside a function.
 */
const gameServerUrl = config.api.gamesUrl
/** Each request once, in an order that a player could follow. */
const rows: {readonly [N in Name]: readonly [given: Given<N> | (() => Given<N>) | undefined, expected: Expected]} = {
  registerUser: [() => ({username: 'Rowan', token: newcomer().idToken, gender: 'FEMALE'}), Player],
  getMeAndCheckAppVersion: [{locale: 'en'}, GetMeAndCheckAppVersionResponse],
  checkAppVersion: [undefined, CheckAppVersionResponse],
  checkDeleteCache: [{lastRunRequestId: -1}, DeleteCacheResponse],
  changeUserProfile: [{username: 'Maren', gender: 'FEMALE'}, (me: Player) => me.username === 'Maren'],
  savePersonalMsg: [{msg: 'Good night'}, (me: Player) => me.personalMsg === 'Good night'],
  updateNotificationSettings: [
    {
      notificationsDisabledClanChat: true,
      notificationsDisabledClanActions: false,
      notificationsDisabledClanAnnouncements: false,
      notificationsDisabledClanChatMentions: true,
    },
    (me: Player) => me.notificationsDisabledClanChatMentions,
  ],
  updatePlayerLocale: [{locale: 'de'}, nothing],
  markAsOnline: [undefined, ({count}: {count: number}) => count > 100],
  scheduleDeleteAccount: [undefined, nothing],
  removeScheduleDeleteAccount: [undefined, nothing],
  claimCookieEasterEgg: [undefined, nothing],
  claimLoginEasterEgg: [undefined, nothing],
  claimNotificationEasterEgg: [undefined, nothing],
  claimPlayEasterEgg: [undefined, nothing],
  getFeedbackVoting: [undefined, (ideas: {title?: string}[]) => ideas[0]!.title],
  reportPlayerOutsideGame: [{playerId: 'resident-1', reason: 'CHAT_HATE', comment: '', date: '', kind: 'private'}, nothing],
  callOrigin: [undefined, nothing],

  getAllPurchasableItems: [undefined, (sent: object) => PurchasableItems.fromMinimizedObject(sent as never).avatarItems.all.length > 700],
  getMetaItems: [undefined, (sent: object) => MetaItems.fromObject(sent).featureFlags!.honorEnabled],
  getRolesMetaData: [{locale: 'en'}, RolesMetaData],
  getGemOffers: [undefined, GemOffer],
  getAllItemSets: [{bodyPaintId: 'jmj0'}, AvatarItemsSetWithRenderedAvatarImages],
  getItemSetByAvatarItemId: [{avatarItemId: 'fmoy'}, AvatarItemSet],
  getInventory: [undefined, Inventory],
  claimAvatarItem: [
    () => ({avatarItemId: items.avatarItems.all.find(item => item.rarity === 'COMMON' && !mine().owns('avatarItems', item.id))!.id}),
    Inventory,
  ],
  claimTalisman: [{talismanId: 't05', count: 2}, (inventory: Inventory) => inventory.ownedTalismans.find(({talismanId}) => talismanId === 't05')!.count >= 2],
  upgradeTalisman: [
    {talismanId: 't05', count: 1},
    (inventory: Inventory) => inventory.ownedTalismans.find(({talismanId}) => talismanId === 't05')!.strength === config.talismans.defaultStrength + 1,
  ],
  setTalismanInverted: [{talismanId: 't05', inverted: true}, Inventory],
  equipTalisman: [{talismanId: 't05'}, (inventory: Inventory) => inventory.ownedTalismans.some(({equipped}) => equipped)],
  unequipTalisman: [{talismanId: 't05'}, Inventory],
  craftTalisman: [() => (mine().add('talismans', 't06', 3), {targetTalismanId: 't05', talismansToSacrifice: [{talismanId: 't06', count: 3}]}), Inventory],
  claimEmoji: [() => ({emojiId: items.emojis.all.find(({id}) => !mine().owns('emojis', id))!.id}), Inventory],
  unequipAllTalismans: [undefined, Inventory],
  claimRosePackage: [{rosePackageId: config.singleRosePackageId, count: 1}, Inventory],
  claimProfileIcon: [
    () => ({profileIconId: items.profileIcons.all.find(icon => icon.rarity === 'COMMON' && !mine().owns('profileIcons', icon.id))!.id}),
    Inventory,
  ],
  claimXpBooster: [{xpBoosterId: 'x3', count: 1}, (inventory: Inventory) => inventory.ownedXpBoosters.some(({xpBoosterId}) => xpBoosterId === 'x3')],
  activateXpBooster: [{xpBoosterId: 'x3'}, (inventory: Inventory) => inventory.activeXpBooster!.durationInHours === 3],
  claimServerRestartingItem: [undefined, Inventory],
  claimTutorialHat: [undefined, Inventory],
  claimVoteItem: [undefined, Inventory],
  claimBanPanItem: [undefined, Inventory],
  claimFreeDarkModeReward: [
    () => {
      // The hat must be claimable before it can be claimed. The function returns nothing, so the
      // request goes out without arguments, and the check then expects the same field to have
      // turned false in the inventory that comes back.
      mine().canClaimDarkOwlHat = true
    },
    (inventory: Inventory) => inventory.canClaimDarkOwlHat === false,
  ],
  updateEmojiFavorite: [{emojiId: 'e00', favourite: true}, nothing],
  getHiddenAndFavoriteItemIds: [undefined, HiddenAndFavoriteItemIds],
  updateHiddenAndFavoriteItemIds: [{hiddenItemIds: ['fmoy']}, nothing],
  updateBadgeVisibility: [{badges: []}, nothing],
  getBadgeVisibility: [undefined, (badges: unknown[]) => badges.length === 0],
  getSharedAvatarId: [{playerId: 'resident-1', slot: 1}, (slots: {sharedAvatarId?: string}[]) => slots[1]!.sharedAvatarId],
  getSharedAvatarById: [{code: 'unknown'}, nothing],
  getNewItemIds: [{hours: 240}, (ids: NewItemIds) => ids.hours === 240 && ids.hasNewItems()],
  getEquippedItems: [undefined, EquippedItems],
  setEquippedItemsForPlayer: [
    () => ({fashionedAvatar: new FashionedAvatar({bodyPaint: items.bodyPaints.get(mine().ownedBodyPaintIds[0]!)})}),
    (worn: EquippedItems) => worn.bodyPaintId && !worn.avatarHatId,
  ],
  setEquippedProfileIconForPlayer: [
    () => ({profileIconId: mine().ownedProfileIcons[1]!.profileIconId, color: '#123456', mode: 'SOLID'}),
    (me: Player) => me.profileIconInfo!.backgroundColor === '#123456',
  ],
  setEquippedProfileIconBorderForPlayer: [{profileIconBorderId: undefined}, Player],
  setEquippedBackgroundForPlayer: [() => ({backgroundId: mine().ownedBackgroundIds[0]!}), (me: Player) => me.equippedBackgroundId],
  setEquippedLoadingScreenForPlayer: [() => ({loadingScreenId: mine().ownedLoadingScreenIds[0]!}), (me: Player) => me.equippedLoadingScreenId],
  setEquippedRoseSkinForPlayer: [{roseSkinId: 's1'}, (me: Player) => me.equippedRoseSkinId === 's1'],
  equipRoseSkinForPlayer: [{roseSkinId: 's1', equip: true}, OwnedRoseSkin],
  equipRoleIcon: [() => ({roleIcon: items.roleIcons.get(mine().ownedRoleIcons[0]!.roleIconId)!, roleIconsToUnequip: []}), OwnedRoleIcon],
  unequipRoleIcons: [
    () => ({roleIcons: [items.roleIcons.get(mine().ownedRoleIcons[0]!.roleIconId)!]}),
    (icons: OwnedRoleIcon[]) => !icons.some(({equipped}) => equipped),
  ],
  getAvatarSlots: [undefined, slots],
  getAvatarSlotPrice: [undefined, (price: number) => price > 0],
  claimAvatarSlot: [undefined, slots],
  updateAvatarSlots: [() => ({slots: [{slot: 1, bodyPaintId: mine().ownedBodyPaintIds[0], visibility: 'PRIVATE'}]}), nothing],
  setAutoPickAdvancedRole: [{roleId: 'seer', enabled: true}, nothing],
  getBaseRolesForAutoPickAdvanced: [undefined, (ids: string[]) => ids[0] === 'seer'],

  getFriends: [{expectedFriendsCount: 2}, Friend],
  getFriendsByIdsMinimized: [{playerIds: ['resident-1', 'stranger']}, Friend],
  getFriendsLastOnline: [undefined, Friend],
  friendRemove: [{friendId: 'resident-3'}, nothing],
  markFriendAsFavourite: [{friendId: 'resident-1'}, nothing],
  unmarkFriendAsFavourite: [{friendId: 'resident-1'}, nothing],
  markFriendsAsFavourite: [{friendIds: ['resident-1', 'resident-2']}, nothing],
  unmarkFriendsAsFavourite: [{friendIds: ['resident-1']}, nothing],
  getFriendsInvitationRewards: [undefined, FriendsInvitationRewards],
  searchPlayersByUsername: [{username: 'fenw'}, PlayerSearchView],
  getPendingFriendRequests: [undefined, FriendRequest],
  friendsAdd: [{targetPlayerId: 'resident-20'}, FriendRequest],
  friendsAcceptByTargetId: [{targetPlayerId: 'resident-13'}, (request: FriendRequest) => request.status === 'ACCEPTED'],
  friendsRequestAccept: [() => ({friendRequestId: asks('visitor-1')}), (request: FriendRequest) => request.originator!.username],
  friendsRequestAcceptAll: [undefined, Boolean],
  friendsRequestDecline: [() => ({friendRequestId: asks('visitor-2')}), nothing],
  friendRequestDelete: [() => ({friendRequestId: asks('visitor-3')}), nothing],
  friendRequestBlock: [() => ({friendRequestId: asks('visitor-4')}), nothing],
  sendPrivateChats: [{targetId: 'resident-1', msg: 'Hello', date: new Date(DECEMBER - 1000).toISOString()}, Array.isArray],
  getPrivateChat: [{friendId: 'resident-1'}, PrivateChatMessage],
  getPrivateChats: [undefined, Array.isArray],
  deletePrivateChatMessage: [
    {friendId: 'resident-1', message: new PrivateChatMessage({msg: 'Hello', authorId: ME, date: new Date(DECEMBER - 1000).toISOString()})},
    nothing,
  ],

  purchaseGemOffer: [{type: 'GOLD_1'}, Inventory],
  getAllItemSetOffers: [undefined, AvatarItemSet],
  getRotatingLimitedOffers: [undefined, (answer: RotatingOffers) => answer.offers.length > 3 && answer.offers.every(offer => !offer.isExpired())],
  getCurrentBattlePassAndSeason: [
    undefined,
    (answer: BattlePassAndSeason) => answer.battlePassSeason!.getEndsTillDay() > 0 && answer.battlePass!.getNextClaimableReward(answer.battlePassSeason!),
  ],
  claimCurrentBattlePassWithGold: [
    () => {
      // The pass is bought by the newcomer, so the sign-in must come before the request. The
      // silver goes to the newcomer's own belongings, not to those of ME. This sign-in lasts until
      // the next row changes it.
      visit.signIn(newcomer())
      belongings(visit.world, newId()).silverCount = 5000
      return undefined as never
    },
    BattlePass,
  ],
  claimBattlePassRewardWithGold: [
    () => {
      // Moves the date from 6 to 26 December, 20 days of 86,400,000 ms each, and only then signs
      // in, so that the sign-in belongs to the new date. The clock is not turned back afterwards:
      // all rows below run on 26 December.
      vi.setSystemTime(DECEMBER + 20 * 86_400_000)
      // Leaves the newcomer's account again. Rows further down count on this, such as the friends'
      // high score, which looks for the name given by changeUserProfile near the top.
      visit.signIn(maren())
      return undefined as never
    },
    BattlePass,
  ],
  claimBattlePassRewardWithGems: [undefined, BattlePass],
  getBattlePassCoinShop: [undefined, BattlePassPlayerCoinShop],
  claimBattlePassCoinShopReward: [{rewardId: '14-0'}, (shop: BattlePassPlayerCoinShop) => shop.rewards[0]!.claimed],
  getGoldenWheelConditions: [undefined, GoldenWheelConditions],
  getGoldenWheelState: [undefined, WheelPlayerState],
  goldenWheelSpin: [undefined, (rewards: WheelReward[]) => rewards.filter(({winner}) => winner).length === 1],
  getCurrentHonorSeason: [undefined, HonorSeason],
  getClaimableHonorRewards: [undefined, HonorReward],
  claimHonorRewards: [undefined, nothing],
  getDailyRewards: [undefined, DailyRewardsClaimable],
  claimDailyReward: [undefined, (days: DailyRewardsClaimable) => days.rewards.filter(({claimed}) => claimed).length === 1],
  claimVeteranBadge: [
    () => {
      // The account has to be made older before the badge is asked for. The badge id is taken from
      // the world's catalogue, the first item of type BADGE, so that the row does not depend on a
      // fixed id.
      veteran()
      return {veteranBadgeId: catalogue(visit.world).items.avatarItems.find(({type}) => type === 'BADGE')!.id}
    },
    DailyRewardsClaimable,
  ],
  getSantaInfo: [undefined, (letter: SantaLetterAndGiftResponse) => letter.letterContent && letter.canClaimGift],
  claimSantaGift: [undefined, (letter: SantaLetterAndGiftResponse) => letter.canClaimGift === false],
  getTop100: [undefined, HighScore],
  getTop100Month: [undefined, HighScore],
  getTop100Week: [undefined, HighScore],
  getTop100Day: [undefined, HighScore],
  getTop100Friends: [undefined, (list: HighScore) => list.ranks.some(({username}) => username === 'Maren')],

  getActiveGameModes: [
    () => ({roleIconsById: items.roleIcons}),
    ({activeGameModes: {quick, advanced}}: ActiveGameModes) => quick!.allRoles().length > 15 && advanced!.languageGameModes.includes('advanced-de'),
  ],
  getLocalizedGameModeStrings: [{gameModeId: 'crazy-fun'}, (texts: {gameModeName?: string}) => texts.gameModeName],
  loadGameInvitations: [
    () => {
      // Sets up the games for this row and for those after it: the game ids of players, the role
      // in isInGame, the running game and both hero requests read or change the entries made here.
      // Moving one of them above this row would take away what it expects.
      plays()
      return {gameServerUrl}
    },
    (calls: {gameIdAndServerUrl?: {serverUrl?: string}}[]) => calls[0]!.gameIdAndServerUrl!.serverUrl === gameServerUrl,
  ],
  checkIfGameHasPassword: [{gameServerUrl, gameId: 'none'}, ({hasPassword}: {hasPassword: boolean}) => hasPassword === false],
  getGameIdsOfPlayers: [{gameServerUrl, playerIds: [ME, 'resident-1']}, ({gameIds}: {gameIds: object}) => Object.keys(gameIds).join() === ME],
  isInGame: [{gameServerUrl}, (game: {role?: {id: string}}) => game.role!.id === 'seer'],
  isGameRunning: [{gameServerUrl, gameId: 'game-1'}, (game: {running?: boolean}) => game.running],
  queryHeroGame: [{gameServerUrl, gameModes: ['de', 'en'], playerId: ME, seasonSkill: -1}, (seat: {playerId?: string}) => seat.playerId === 'resident-9'],
  cancelHeroGameReservation: [{gameId: 'game-1', suiciderId: 'resident-9'}, nothing],
}

const maren = () => visit.world.accounts.signIn(READY_PLAYER.email, READY_PLAYER.password)
/**
 * Keeps the one newcomer account between rows. registerUser creates it through newcomer(), and the
 * battle pass row signs in with the same one.
 */
let rowan: ReturnType<typeof maren> | undefined
/**
 * Signs up on the first call and returns the stored result on later ones, so that the same e-mail
 * address is never signed up twice.
 */
const newcomer = () => (rowan ??= visit.world.accounts.signUp('new@brindlemoor.example', 'lantern43'))
/**
 * Gets the newcomer's id by verifying the token, the same token that registerUser sends.
 */
const newId = () => visit.world.accounts.verify(newcomer().idToken)!.id
/**
 * Looks up the belongings at each call, because the world does not exist yet when this line runs.
 * Rows use it both to prepare a state and to pick ids that the player owns or does not own yet.
 */
const mine = () => belongings(visit.world, ME)
/**
 * Makes a friend request to ME and returns its id. Accepting, declining, deleting and blocking
 * each use a different visitor, so that none of them depends on what another did to its request.
 */
const asks = (from: string) => friendships(visit.world).ask(from, ME)!.id
/**
 * Puts the creation of the account almost three years before the start of the world.
 */
const veteran = () => {
  villagers(visit.world).find(ME)!.profile.creationTime = '2028-01-01T00:00:00.000Z'
}
/**
 * Places one game in three tables: ME sits in it alive as seer, resident-1 has invited ME to it,
 * and resident-9 holds a hero seat. The rows look for exactly these values, for example
 * 'resident-9' as the seat that queryHeroGame returns.
 */
function plays() {
  const {sittings, invitations, heroSeats} = tables(visit.world)
  const game = {gameId: 'game-1', gameMode: 'en', server: 'games'}
  sittings.set(ME, {...game, isAlive: true, role: 'seer'})
  invitations.push({...game, hostPlayerId: 'resident-1', hostPlayerUsername: 'Alder', targetPlayerId: ME, invitationTimestamp: '2030-12-06T10:00:00.000Z'})
  heroSeats.push({...game, playerId: 'resident-9'})
}

describe('what goes out and what comes back', () => {
  const PLAYER = {id: 'me'}
  // Without a body the response gets null, not an empty text, because the Response constructor
  // throws when a 204 is given any body.
  const json = (status: number, body?: unknown) => new Response(body === undefined ? null : JSON.stringify(body), {status})
  // One list for all tests of this suite, emptied before each, so that sent[0] is the first
  // request of the current test.
  const sent: {url: string; method: string; headers: Record<string, string>; body?: string}[] = []
  let answers: Response[]
  // Cuts off the address of the core server only. A request to a game server would keep its full
  // address.
  const path = () => sent.map(({url}) => url.replace(config.api.coreUrl, ''))
  beforeEach(() => {
    sent.length = 0
    answers = []
    // Each request takes the next prepared answer. Once the queue is empty the reply is a 204, so
    // a test that only looks at what was sent need not prepare anything.
    vi.stubGlobal('fetch', async (url: string, init: object) => {
      sent.push({url, ...init} as never)
      return answers.shift() ?? json(204)
    })
    // Waits between tries then take no real time, but they end only when a test runs the timers,
    // as settled does. The function returned below is run by vitest after each test.
    vi.useFakeTimers()
    return () => {
      vi.useRealTimers()
    }
  })
  // Turns the outcome into {value} or {error} while the timers run. Both handlers are attached
  // before the first timer fires; otherwise a promise rejected during that run would be reported
  // as an unhandled rejection.
  const settled = async <T>(asked: Promise<T>) => {
    const result = asked.then(
      value => ({value}),
      (error: unknown) => ({error}),
    )
    await vi.runAllTimersAsync()
    return result
  }

  // The first three calls follow one rule: a time wins over a count, and zero counts as not given.
  // With 5 and 9 only the time is sent, with 0 and 9 only the count, and with 0 and 0 the query
  // disappears altogether.
  test('conditions are sent only when they say something', async () => {
    await ApiClient.getAllPurchasableItems({lastUpdateTime: 5, totalItemsCount: 9})
    await ApiClient.getAllPurchasableItems({lastUpdateTime: 0, totalItemsCount: 9})
    await ApiClient.getAllPurchasableItems({lastUpdateTime: 0, totalItemsCount: 0})
    await ApiClient.getRolesMetaData({responseHash: 'a+b', locale: 'de'})
    await ApiClient.getFriends({expectedFriendsCount: 0})
    await ApiClient.getFriends({expectedFriendsCount: 12})
    expect(path()).toEqual([
      '/purchasableItems/minimized?lastUpdateTime=5',
      '/purchasableItems/minimized?totalItemsCount=9',
      '/purchasableItems/minimized',
      '/roles/player/v2?responseHash=a%2Bb&locale=de',
      '/friends/minimized',
      '/friends/minimized?expectedFriendsCount=12',
    ])
    // Only the fourth request, getRolesMetaData, is declared with withClientId.
    expect(sent.map(({headers}) => 'Zaq-Client-Id' in headers)).toEqual([false, false, false, true, false, false])
  })

  test('what is asked before anybody has signed in carries no account', async () => {
    requestAccount.account = {...requestAccount.account, getIdTokenOrFirebaseIdToken: async () => 'secret'}
    // One answer per call, in the order of the calls below. The two empty ones are for the
    // catalogue and the meta items, which may have no answer.
    answers = [json(200, {}), json(200, {}), json(204), json(204), json(200, PLAYER), json(200, {player: PLAYER})]
    await ApiClient.checkAppVersion()
    await ApiClient.checkDeleteCache({lastRunRequestId: -1})
    await ApiClient.getAllPurchasableItems()
    await ApiClient.getMetaItems()
    await ApiClient.registerUser({username: 'a', token: 't', gender: 'MALE'})
    await ApiClient.getMeAndCheckAppVersion()
    // Shows the three settings of signedOut side by side: 'shortIds' sends the short-id header
    // without a token, true sends neither, and leaving it out, as the last call does, sends both.
    expect(sent.map(({headers}) => [headers[config.shortPurchasableIdsHeaderKey], headers.Authorization])).toEqual([
      ['1', undefined],
      [undefined, undefined],
      ['1', undefined],
      ['1', undefined],
      ['1', undefined],
      ['1', 'Bearer secret'],
    ])
    // The version and platform were not passed in; their fields fill themselves when the call is
    // made. Optional values without content, such as friendId, are absent from the body.
    expect(JSON.parse(sent[4]!.body!)).toEqual({username: 'a', token: 't', gender: 'MALE', versionNumber: 100, platform: 'web'})
  })

  // The columns are the case, the permission, what getToken does, the token expected in the body
  // and the warning expected in storage. In the first case getToken could deliver a token, yet
  // none is sent, because a browser without permission is never asked for one.
  test.each([
    ['not allowed', 'notDetermined', () => 'token', undefined, undefined],
    ['allowed', 'authorized', () => 'token', 'token', undefined],
    [
      'broken',
      'authorized',
      () => {
        throw new Error('no push service')
      },
      undefined,
      'false',
    ],
  ])('push messages that are %s in a browser keep nobody out', async (_, permission, getToken, fcmToken, warning) => {
    // The fake platform has to be given its replies before the call, since permission and token
    // are asked for ahead of the request.
    answer('pushMessaging.hasPermission', permission)
    answer('pushMessaging.getToken', getToken)
    answers = [json(200, {player: PLAYER})]
    expect((await ApiClient.getMeAndCheckAppVersion()).player!.id).toBe('me')
    expect([JSON.parse(sent[0]!.body!).fcmToken, stored.get(MESSAGING_TOKEN_WARNING)]).toEqual([fcmToken, warning])
  })

  // A 401 whose message matches "user not found", in any case of letters, is final, so one request
  // is sent. Server errors are tried three times in all, which brings the total to 1 + 3 = 4, and
  // the error reported is that of the last try, 503.
  test('the start asks again where that can help', async () => {
    answers = [json(401, {message: 'USER NOT FOUND'})]
    expect(await settled(ApiClient.getMeAndCheckAppVersion())).toMatchObject({error: {code: 401, message: 'USER NOT FOUND', abortRetry: true}})
    expect(sent).toHaveLength(1)
    answers = [json(500, {message: 'oh'}), json(500), json(503, {message: 'busy'})]
    expect(await settled(ApiClient.getMeAndCheckAppVersion())).toMatchObject({error: {code: 503, message: 'busy'}})
    expect(sent).toHaveLength(4)
  })

  test('a refusal or a wrong answer never becomes a record', async () => {
    const inventory = new Inventory({silverCount: 5, cacheQuery: 'mark'})
    const refusal = {message: 'Not enough gold', data: {minLevel: 5}}
    // The order carries meaning. The first entry is left out of the second loop, the next four
    // must have a proper answer, and the last two may go without one. A new entry has to go into
    // the right group, and the limit of 4 below has to follow.
    const asks: readonly (() => Promise<unknown>)[] = [
      () => ApiClient.claimTalisman({talismanId: 't', count: 1, previous: inventory}),
      () => ApiClient.savePersonalMsg({msg: ''}),
      () => ApiClient.getEquippedItems(),
      () => ApiClient.purchaseGemOffer({type: 'GOLD_1'}),
      () => ApiClient.getRotatingLimitedOffers(),
      () => ApiClient.getMetaItems(),
      () => ApiClient.getAllPurchasableItems(),
    ]
    for (const ask of asks) {
      // Three separate responses, enough for three tries, because the body of a Response can be
      // read only once. Assigning a new list also drops answers that the previous request left
      // unused.
      answers = Array.from({length: 3}, () => json(409, refusal))
      expect(await settled(ask())).toMatchObject({error: {code: 409, ...refusal}})
    }
    // Where an answer may be missing, a wrong one counts as missing.
    for (const [at, ask] of asks.slice(1).entries()) {
      answers = Array.from({length: 3}, () => json(200, refusal))
      // After slice(1), positions 0 to 3 run from savePersonalMsg to getRotatingLimitedOffers and
      // must fail. Positions 4 and 5 are getMetaItems and getAllPurchasableItems, whose maybe()
      // turns a wrong answer into undefined.
      expect(await settled(ask())).toMatchObject(at < 4 ? {error: {message: 'The answer is not what it should be'}} : {value: undefined})
    }
    // The first request sent was claimTalisman, and its query comes from the cacheQuery of the
    // inventory passed as previous.
    expect(path()[0]).toBe('/inventory/talismans/claim?cacheQuery=mark')
  })

  test('some refusals have a meaning of their own, and some only mean that there is nothing', async () => {
    // Used up strictly in order: 403 for the first friendsAdd, 204 for the second, then 500, 404,
    // 502 and an empty list for the others in the loop, and null for the last call. One request
    // too many would shift every answer after it.
    answers = [json(403, 'page'), json(204), json(500, {message: 'x'}), json(404), json(502, 'page'), json(200, []), json(200, null)]
    await expect(ApiClient.friendsAdd({targetPlayerId: 'a'})).rejects.toThrow('banned')
    for (const ask of [
      () => ApiClient.friendsAdd({targetPlayerId: 'a'}),
      ApiClient.getBattlePassCoinShop,
      () => ApiClient.getLocalizedGameModeStrings({gameModeId: 'a'}),
      () => ApiClient.checkDeleteCache({lastRunRequestId: 1}),
      ApiClient.getClaimableHonorRewards,
    ]) {
      expect(await ask()).toBeUndefined()
    }
    // Here a null answer becomes a record with two empty lists instead of undefined.
    expect(await ApiClient.getHiddenAndFavoriteItemIds()).toMatchObject({hiddenItemIds: [], favoriteItemIds: []})
  })

  test('the account is shown to our own game servers only', async () => {
    // The refusal comes before anything is sent, which the empty list on the next line proves.
    await expect(ApiClient.isInGame({gameServerUrl: 'https://elsewhere.example'})).rejects.toThrow('no game server')
    expect(sent).toHaveLength(0)
    await ApiClient.queryHeroGame({gameServerUrl, gameModes: ['en', 'advanced-de'], playerId: 'p', seasonSkill: -1})
    // A list becomes one gameMode parameter per entry, in the given order, and -1 is sent as it
    // is.
    expect(sent[0]!.url).toBe(`${gameServerUrl}/api/public/reserveHeroGame?gameMode=en&gameMode=advanced-de&playerId=p&seasonSkill=-1`)
  })
})

describe('the local world answers every request with what the app reads', () => {
  beforeAll(async () => {
    // Only Date is faked. Real timers go on, so waiting inside a request still ends without anyone
    // running the timers.
    vi.useFakeTimers({toFake: ['Date'], now: DECEMBER})
    visit = visitWorld()
    // Comes after visitWorld, since the catalogue is fetched from that world, and before all rows,
    // whose functions choose their items from it.
    items = PurchasableItems.fromMinimizedObject((await ApiClient.getAllPurchasableItems())!)
    // Enough of each currency for the purchases in the table, which all draw on the same
    // belongings.
    Object.assign(mine(), {silverCount: 50_000, gemCount: 5000, roseCount: 500, ownsTalismansPremium: true})
    // Two rows below equip the rose skin s1, and no row claims it.
    mine().add('roseSkins', 's1')
    return () => {
      vi.useRealTimers()
    }
  })
  // Object.keys returns these names in the order they were written, which is what keeps the rows
  // in sequence. A row run by itself may lack what earlier ones left behind, as upgradeTalisman
  // needs the t05 that claimTalisman brings.
  test.each(Object.keys(rows) as Name[])('%s', async name => {
    const [given, expected] = rows[name]
    const answer: unknown = await (ApiClient[name] as (args: unknown) => Promise<unknown>)(typeof given === 'function' ? given() : given)
    // The start of the answer is shown when a check fails. JSON.stringify gives undefined for
    // undefined, hence the optional call before slice.
    if (!isClass(expected)) return expect((expected as (answer: unknown) => unknown)(answer), JSON.stringify(answer)?.slice(0, 300)).toBeTruthy()
    const read = Array.isArray(answer) ? answer : [answer]
    // Without this line an empty list would pass, because the loop below would have nothing to
    // check.
    expect(read.length).toBeGreaterThan(0)
    for (const record of read) expect(record).toBeInstanceOf(expected)
  })
})
