/** All that is right although it looks like a finding, each with its reason. */
import {KEY_AD_REWARD_GRANTED} from '~/ads/state'
import type {RootState} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {hasUnreadGift} from '~/gifts/state'
import {KEY_INVENTORY_IS_CURRENT} from '~/inventory/state/inventory'
import type {Evening} from './evening.ts'

interface Harmless {
  /** Names a value of the store: `inventory-owned/inventory.gemCount`. */
  readonly path: RegExp
  readonly reason: string
  /** Only when the freshly started app differs in this way; `state` is its own. */
  readonly when?: (old: unknown, fresh: unknown, state: RootState) => boolean
}
type News = readonly {readonly timestamp: string}[] | undefined
type Chat = readonly {readonly date: string; readonly delivery?: string}[] | undefined
const newestLine = (chat: unknown) => (chat as Chat)?.find(({delivery}) => delivery !== 'failed')?.date
const isMissing = (old: unknown) => old === undefined

const HARMLESS: readonly Harmless[] = [
  {path: /^(screens|modal)\/|^friends\/drawer/, reason: 'where the player is'},
  {path: /^splash-screen\//, reason: 'how far the start has come'},
  {path: /last-(fetched|loaded|viewed)/, reason: 'when it was loaded'},
  {path: /players-online|\.lastOnline$|^friends-of-player\/.*\.clanTag$/, reason: 'others come and go'},
  {
    path: /^catalogue\/purchasable-items\.\w+\.(source|list)$|\.(source|smallSource)$/,
    reason: 'worked out when first read',
  },
  {
    path: /\.renderedAvatarImage$/,
    reason: 'drawn from its pieces until the servers have drawn it anew',
    when: isMissing,
  },
  {path: /\.sharedAvatarId$/, reason: 'the code is asked for when the player shares the clothes'},
  {
    path: /^inventory\/\w+-avatar\.(slot|visibility|renderedAvatarImage)$/,
    reason: 'which slot the same clothes were last saved to',
  },
  {
    path: /^inventory\/\w+-avatar\.background$/,
    reason: 'a fresh start knows the background from the own player',
    when: (_old, fresh) => fresh === undefined,
  },
  {
    path: /^inventory\/selected-talisman$/,
    reason: 'the first that is shown, and the player may have chosen to see only what is equipped',
    when: isMissing,
  },
  {
    path: /^inventory-owned\/inventory\.cacheQuery$|^role-cards\/last-update-time$/,
    reason: 'missing after a change that the servers have not confirmed, so that all is asked for',
    when: isMissing,
  },
  {
    path: /^inventory-owned\/inventory\.(owned\w+|cacheQuery)$/,
    reason: 'what lies in a gift is shown once the gift has been opened',
    when: (_old, _fresh, state) => hasUnreadGift(state),
  },
  {
    path: /^announcements\/announcements\.\w+$/,
    reason: 'home asks for the newest entry only',
    when: (old, fresh) => (old as News)?.[0]?.timestamp === (fresh as News)?.[0]?.timestamp,
  },
  {
    path: /^clan\/clan-chat$/,
    reason: 'a chat keeps the older lines that it has loaded already, and those that could not be sent',
    when: (old, fresh) => newestLine(old) === newestLine(fresh),
  },
  {
    path: /^friends-of-player\/friend-requests\[\]\.target\.(username|profileIconInfo|playerStatus)/,
    reason: 'the own name, icon and status are not read from there',
  },
  {
    path: /^avatar-slots\/lack-backgrounds$/,
    reason: 'outfits loaded before the backgrounds were switched off have theirs',
  },
  {path: /^clan\/gold-transactions/, reason: 'the ledger is loaded whenever it opens'},
  {path: /^clan\/clan-chat-has-older$/, reason: 'depends on how many of them have been loaded'},
  {
    path: /^game-modes\/.*\.(gameModeName|description\d)$/,
    reason: 'a mode whose texts cannot be had is played without them',
    when: isMissing,
  },
  {
    path: /^settings\/.*-language$/,
    reason: 'open on a new device, where it follows the language of the app',
    when: isMissing,
  },
]
export const isHarmless = (path: string, old: unknown, fresh: unknown, state: RootState) =>
  HARMLESS.some(({path: pattern, when}) => pattern.test(path) && (when?.(old, fresh, state) ?? true))

/** Changes whose answers are lost are asked for this often, at least. */
const QUIET_MS = 16_000
/** When the app may show another purse than the servers have. */
const PURSE_MAY_DIFFER: readonly {readonly reason: string; readonly when: (evening: Evening) => boolean}[] = [
  {
    reason: 'something that changes it is under way, or was a moment ago',
    when: ({line}) =>
      line.hasUnaskedPayment ||
      line.sent.some(
        ({method, path, purse, endedAt = Infinity}) =>
          (method !== 'GET' || path.endsWith('/inventory') || !!purse) && endedAt >= Date.now() - QUIET_MS,
      ),
  },
  {
    reason: 'what the store was paid is asked for until somebody answers',
    when: ({device}) => !!device.storage.values.get('undelivered-orders')?.includes('receipt'),
  },
  {reason: 'the app knows that its inventory is old', when: ({state}) => !KEY_INVENTORY_IS_CURRENT(state)},
  {reason: 'a won reward is shown once the wheel has stopped', when: ({state}) => !!KEY_AD_REWARD_GRANTED(state)},
  {reason: 'others give roses in a game', when: evening => evening.isInGame()},
  {
    reason: 'what another device has spent is learnt on coming back after a while',
    when: ({steps}) => steps.some(({does}) => does === 'elsewhere'),
  },
]
export const purseMayDiffer = (evening: Evening) => PURSE_MAY_DIFFER.some(({when}) => when(evening))

/** Others come and go. */
export const ONLINE = /^\d+ of \d+ online$/
export const LAST_ONLINE = / · \d+ \w+ ago$/
const isNumber = (text: string) => /^[\d,]+$/.test(text)
/**
 * Only those lines of a chat are drawn that are near what is in sight, and the chat itself is compared already. The list
 * of clothes, with their prices, is drawn bit by bit. What came out of a chest after the player had left is shown when
 * they come back.
 */
export const isHarmlessText = (screen: string, onlyOld: readonly string[], onlyFresh: readonly string[]) =>
  screen === 'SCREEN_CLAN_CHAT' ||
  (screen === 'SCREEN_INVENTORY' && [...onlyOld, ...onlyFresh].every(isNumber)) ||
  (screen === 'SCREEN_LOOTBOX' && onlyOld.includes(strings.common_continue))

/** What no other place shows than the screen that loads it anew whenever it opens. There it must be right. */
const LOADED_BY_SCREEN: readonly (readonly [path: RegExp, screen: string])[] = [
  [/^ads\/wheel-/, 'SCREEN_WHEEL_OF_FORTUNE'],
  [/^role-cards\/(owned-role-cards|last-update-time)$/, 'SCREEN_ROLE_CARDS_HUB'],
  [/^avatar-slots\/|^inventory\/preview-avatar/, 'SCREEN_INVENTORY'],
  [/^clan\/own-clan\.clan\.xp$/, 'SCREEN_CLANS'],
  [/^stats\/total-win-count$/, 'SCREEN_PLAY'],
]
export const screenThatLoads = (path: string) => LOADED_BY_SCREEN.find(([pattern]) => pattern.test(path))?.[1]

/** Requests that change nothing the player has asked for: the app sends them by itself, or they only ask. */
export const CHANGES_NOTHING =
  /online|VersionCheck|AppVersion|add2FA|verify|refresh|appCache|itemSetsSortedForMe|byAvatarItem|multiple\/minimized|privateChat\/[^/]+$/i

/** Says that something could not be loaded, not that a change has failed. */
export const TELLS_OF_LOAD = /^Check your connection, then try again\.$|could not be (loaded|checked)/

/** A game's own reason why the player may not join: its title sounds like a failure. */
export const REFUSES_PLAYER = /^This game is for players of a /

/** Screens that lead to the next by themselves: the start, and a game from its lobby to its end. */
export const LEADS_ON = /nowhere|SPLASH|SCREEN_GAME|LOBBY/

/** The app's own warning about a lost connection, and the page's about a script that it cannot load. */
export const LOST_CONNECTION = /\[Brindlemoor\].*(fetch failed|request failed|No connection)|Failed to perform request/i

/** What the device has stored and the servers know as well. The fresh start has to do without it. */
export const CACHES = /cache|^(meta-items|roles-meta-data|friends-last-fetched|owned-role-cards)/
/** The device keeps these for whoever uses it next: what was agreed to and set, and how often was won. */
export const OF_DEVICE =
  /^(gdpr-|cookie-permissions|intros$|settings|member-details|multiple-equipped-role-cards|private-chats|RatingStorage|com\.hollowquills\.online\.authokens$)/

/** A payment waits until it is delivered. A deleted account can be kept for some days. */
export const UNDELIVERED = /^undelivered-orders$/
/** After signing out, chats and copies of what the servers know wait for the player's return. */
export const staysAfterSignOut = (key: string, accountId: string) =>
  key.endsWith(accountId) || key.startsWith('private-chats')
