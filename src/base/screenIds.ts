/** Every screen by its id: the group it belongs to, and the parameters it takes. */
export const STACK_INIT = 'STACK_INIT'
export const STACK_MAIN = 'STACK_MAIN'
export const STACK_GAME = 'STACK_GAME'
export type StackId = typeof STACK_INIT | typeof STACK_MAIN | typeof STACK_GAME

export type Params = {readonly [name: string]: unknown}
declare const PARAMS: unique symbol
export type ScreenId<P extends Params | undefined = undefined> = string & {readonly [PARAMS]?: (params: P) => void}
export type AnyScreenId = ScreenId<any>

const stacks = new Map<string, StackId>()
const inStack =
  (stack: StackId) =>
  <P extends Params | undefined = undefined>(id: string): ScreenId<P> => {
    stacks.set(id, stack)
    return id
  }
const init = inStack(STACK_INIT)
const main = inStack(STACK_MAIN)
const game = inStack(STACK_GAME)

export const SCREEN_SPLASH = init('SCREEN_SPLASH')
export const SCREEN_GDPR = init('SCREEN_GDPR')
export const SCREEN_PLAYER_SCHEDULED_FOR_DELETION = init('SCREEN_PLAYER_SCHEDULED_FOR_DELETION')
export const SCREEN_LOGIN_CHOOSER = init('SCREEN_LOGIN_CHOOSER')
export const SCREEN_REGISTER_WITH_EMAIL = init('SCREEN_REGISTER_WITH_EMAIL')
export const SCREEN_LOGIN_WITH_EMAIL = init('SCREEN_LOGIN_WITH_EMAIL')
export const SCREEN_REGISTER_USER_PROFILE = init('SCREEN_REGISTER_USER_PROFILE')
/** Optional where one may also play without confirming the address. */
export const SCREEN_EMAIL_VERIFICATION_REQUIRED = init<{optionalCheck?: boolean} | undefined>(
  'SCREEN_EMAIL_VERIFICATION_REQUIRED',
)
export const SCREEN_FORGOT_PASSWORD = init('SCREEN_FORGOT_PASSWORD')
export const SCREEN_CHANGE_USER_PROFILE = init('SCREEN_CHANGE_USER_PROFILE')
export const SCREEN_CHANGE_EMAIL = init<{editEmailOnly?: boolean} | undefined>('SCREEN_CHANGE_EMAIL')
export const SCREEN_CHANGE_PASSWORD = init('SCREEN_CHANGE_PASSWORD')
export const SCREEN_OUTDATED_VERSION = init('SCREEN_OUTDATED_VERSION')

export interface GameAddress {
  readonly gameId: string
  readonly serverUrl: string
}
export const SCREEN_TUTORIAL_INTRO = game<{startGameAfter?: boolean} | undefined>('SCREEN_TUTORIAL_INTRO')
export const SCREEN_CUSTOM_GAMES_GAME_SETTINGS = game<{selfIsHost?: boolean; gameIsActive?: boolean}>(
  'SCREEN_CUSTOM_GAMES_GAME_SETTINGS',
)
export type LobbyParams = {
  readonly gameIdAndServerUrl?: GameAddress
  readonly gameMode?: string
  readonly password?: string
  /** The mode of a new friends game. */
  readonly initialGameMode?: string
  /** A notification has started the app. */
  readonly coldStart?: boolean
  /** The `GameSettings` of a new custom game. */
  readonly customGameSettings?: unknown
  /** A rejoin has led here: the connection is open. */
  readonly isRejoined?: boolean
}
export const SCREEN_LOBBY = game<LobbyParams | undefined>('SCREEN_LOBBY')
/** Which game the player wants. */
export type GameParams = {
  readonly gameMode?: string
  readonly spectate?: boolean
  /** With `suiciderId`: the seat of a player who has left that game. */
  readonly gameId?: string
  readonly suiciderId?: string
  readonly gameIdAndServerUrl?: GameAddress
  readonly password?: string
  /** The game that the player comes back to. */
  readonly lastGame?: {readonly gameIdAndServerUrl: GameAddress; readonly gameMode?: string | undefined}
  /** Back to the waiting room over the connection that is open. */
  readonly stayInGame?: boolean
  readonly tutorial?: boolean
  /** Joins even while a connection is open. */
  readonly friendsGame?: boolean
}
export const SCREEN_GAME = game<GameParams | undefined>('SCREEN_GAME')
export const SCREEN_GAME_OVER_REWARDS = game('SCREEN_GAME_OVER_REWARDS')
export const SCREEN_GAME_OVER_HONOR = game<{nextScreen?: string} | undefined>('SCREEN_GAME_OVER_HONOR')

export const SCREEN_HOME = main('SCREEN_HOME')
export const SCREEN_PLAY = main('SCREEN_PLAY')
/** The section at which the shop opens. */
export type ShopParams = {readonly section?: 'gems' | 'gold' | 'extras'}
export const SCREEN_SHOP = main<ShopParams | undefined>('SCREEN_SHOP')
export const SCREEN_RANDOM_ITEM_SETS = main('SCREEN_RANDOM_ITEM_SETS')
export const SCREEN_INVENTORY = main('SCREEN_INVENTORY')
export const SCREEN_LOOTBOX = main<{isRedeem?: boolean} | undefined>('SCREEN_LOOTBOX')
export const SCREEN_CALENDARS_OFFERS = main('SCREEN_CALENDARS_OFFERS')
export const SCREEN_WHEEL_OF_FORTUNE = main<{referer?: 'INFO_MODAL' | 'GameOver'} | undefined>(
  'SCREEN_WHEEL_OF_FORTUNE',
)
export const SCREEN_WHEEL_OF_FORTUNE_GOLD = main('SCREEN_WHEEL_OF_FORTUNE_GOLD')
export const SCREEN_CRAFT_TALISMAN = main('SCREEN_CRAFT_TALISMAN')
export const SCREEN_LOADING_SCREEN_PREVIEW = main<{loadingScreen?: unknown}>('SCREEN_LOADING_SCREEN_PREVIEW')
export const SCREEN_CLANS = main('SCREEN_CLANS')
export const SCREEN_CLAN_CHAT = main('SCREEN_CLAN_CHAT')
export const SCREEN_CLAN_MEMBER_DETAILS = main('SCREEN_CLAN_MEMBER_DETAILS')
export const SCREEN_CLAN_SEARCH_PLAYER = main('SCREEN_CLAN_SEARCH_PLAYER')
export const SCREEN_CUSTOM_GAMES = main('SCREEN_CUSTOM_GAMES')
export const SCREEN_RANKED_GAMES = main('SCREEN_RANKED_GAMES')
export const SCREEN_ROLE_CARDS_HUB = main<{showCards?: boolean} | undefined>('SCREEN_ROLE_CARDS_HUB')
export const SCREEN_ROLE_CARDS_UPGRADE = main('SCREEN_ROLE_CARDS_UPGRADE')
export const SCREEN_ROLE_CARDS_ABILITY_UPGRADE = main('SCREEN_ROLE_CARDS_ABILITY_UPGRADE')
export const SCREEN_PRIVATE_CHAT = main<{friendId: string}>('SCREEN_PRIVATE_CHAT')
export const SCREEN_SEARCH_FRIEND = main('SCREEN_SEARCH_FRIEND')
export const SCREEN_SEND_GIFT_STEP_1 = main<{friend?: unknown} | undefined>('SCREEN_SEND_GIFT_STEP_1')
export const SCREEN_SEND_GIFT_STEP_2 = main('SCREEN_SEND_GIFT_STEP_2')
export const SCREEN_SEND_GIFT_STEP_3 = main('SCREEN_SEND_GIFT_STEP_3')
export const SCREEN_SEND_GIFT_COLLECTION_SELECTION = main('SCREEN_SEND_GIFT_COLLECTION_SELECTION')
export const SCREEN_SEND_GIFT_LEGACY_CALENDAR = main<{friend?: unknown} | undefined>('SCREEN_SEND_GIFT_LEGACY_CALENDAR')
export const SCREEN_GUARDIAN_TICKETS_MAIN_MENU = main('SCREEN_GUARDIAN_TICKETS_MAIN_MENU')
export const SCREEN_GUARDIAN_TICKETS_SINGLE_TICKET = main<{ticketId: string}>('SCREEN_GUARDIAN_TICKETS_SINGLE_TICKET')
export const SCREEN_GUARDIAN_TICKETS_ALL_TICKETS = main('SCREEN_GUARDIAN_TICKETS_ALL_TICKETS')
export const SCREEN_GUARDIAN_TICKET_FORM = main<{reason: 'REPORT' | 'APPEAL'}>('SCREEN_GUARDIAN_TICKET_FORM')
export const SCREEN_HELP = main<{showRules?: boolean} | undefined>('SCREEN_HELP')
export const SCREEN_SETTINGS = main('SCREEN_SETTINGS')
export const SCREEN_SUPPORT = main('SCREEN_SUPPORT')
export const SCREEN_VOTING_GALLERY = main('SCREEN_VOTING_GALLERY')
export const SCREEN_MAINTENANCE_MODE = main('SCREEN_MAINTENANCE_MODE')

/** Belongs to whatever is in front: it shows an alert over whatever is in front, and leaves again. */
export const SCREEN_ALERT_MODAL_DISPATCHER: ScreenId<{title?: string; msg?: string}> = 'SCREEN_ALERT_MODAL_DISPATCHER'

/** The stack of a screen; one held by several opens where the player is. */
export const stackOf = (id: AnyScreenId, current: StackId): StackId => stacks.get(id) ?? current
