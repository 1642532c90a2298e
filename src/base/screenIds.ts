/** Every screen by its id, with the parameters it takes. */
export type Params = {readonly [name: string]: unknown}
declare const PARAMS: unique symbol
export type ScreenId<P extends Params | undefined = undefined> = string & {readonly [PARAMS]?: (params: P) => void}
export type AnyScreenId = ScreenId<any>

const screen = <P extends Params | undefined = undefined>(id: string): ScreenId<P> => id

const startScreens = new Set<string>()
function startScreen<P extends Params | undefined = undefined>(id: string): ScreenId<P> {
  startScreens.add(id)
  return id
}
/** Whether it is a step before home. The account's forms among them are also opened from the settings. */
export const isStartScreen = (id: string) => startScreens.has(id)

export const SCREEN_SPLASH = startScreen('SCREEN_SPLASH')
export const SCREEN_GDPR = startScreen('SCREEN_GDPR')
export const SCREEN_PLAYER_SCHEDULED_FOR_DELETION = startScreen('SCREEN_PLAYER_SCHEDULED_FOR_DELETION')
export const SCREEN_LOGIN_CHOOSER = startScreen('SCREEN_LOGIN_CHOOSER')
export const SCREEN_REGISTER_WITH_EMAIL = startScreen('SCREEN_REGISTER_WITH_EMAIL')
export const SCREEN_LOGIN_WITH_EMAIL = startScreen('SCREEN_LOGIN_WITH_EMAIL')
export const SCREEN_REGISTER_USER_PROFILE = startScreen('SCREEN_REGISTER_USER_PROFILE')
/** Optional where one may also play without confirming the address. */
export const SCREEN_EMAIL_VERIFICATION_REQUIRED = startScreen<{optionalCheck?: boolean} | undefined>(
  'SCREEN_EMAIL_VERIFICATION_REQUIRED',
)
export const SCREEN_FORGOT_PASSWORD = startScreen('SCREEN_FORGOT_PASSWORD')
export const SCREEN_CHANGE_USER_PROFILE = startScreen('SCREEN_CHANGE_USER_PROFILE')
export const SCREEN_CHANGE_EMAIL = startScreen<{editEmailOnly?: boolean} | undefined>('SCREEN_CHANGE_EMAIL')
export const SCREEN_CHANGE_PASSWORD = startScreen('SCREEN_CHANGE_PASSWORD')
export const SCREEN_OUTDATED_VERSION = startScreen('SCREEN_OUTDATED_VERSION')

export interface GameAddress {
  readonly gameId: string
  readonly serverUrl: string
}
export const SCREEN_TUTORIAL_INTRO = screen<{startGameAfter?: boolean} | undefined>('SCREEN_TUTORIAL_INTRO')
export const SCREEN_CUSTOM_GAMES_GAME_SETTINGS = screen<{selfIsHost?: boolean; gameIsActive?: boolean}>(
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
export const SCREEN_LOBBY = screen<LobbyParams | undefined>('SCREEN_LOBBY')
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
export const SCREEN_GAME = screen<GameParams | undefined>('SCREEN_GAME')
export const SCREEN_GAME_OVER_REWARDS = screen('SCREEN_GAME_OVER_REWARDS')
export const SCREEN_GAME_OVER_HONOR = screen<{nextScreen?: string} | undefined>('SCREEN_GAME_OVER_HONOR')

export const SCREEN_HOME = screen('SCREEN_HOME')
export const SCREEN_PLAY = screen('SCREEN_PLAY')
/** The section at which the shop opens. */
export type ShopParams = {readonly section?: 'gems' | 'gold' | 'extras'}
export const SCREEN_SHOP = screen<ShopParams | undefined>('SCREEN_SHOP')
export const SCREEN_RANDOM_ITEM_SETS = screen('SCREEN_RANDOM_ITEM_SETS')
export const SCREEN_INVENTORY = screen('SCREEN_INVENTORY')
export const SCREEN_LOOTBOX = screen<{isRedeem?: boolean} | undefined>('SCREEN_LOOTBOX')
export const SCREEN_CALENDARS_OFFERS = screen('SCREEN_CALENDARS_OFFERS')
export const SCREEN_WHEEL_OF_FORTUNE = screen<{referer?: 'INFO_MODAL' | 'GameOver'} | undefined>(
  'SCREEN_WHEEL_OF_FORTUNE',
)
export const SCREEN_WHEEL_OF_FORTUNE_GOLD = screen('SCREEN_WHEEL_OF_FORTUNE_GOLD')
export const SCREEN_CRAFT_TALISMAN = screen('SCREEN_CRAFT_TALISMAN')
export const SCREEN_LOADING_SCREEN_PREVIEW = screen<{loadingScreen?: unknown}>('SCREEN_LOADING_SCREEN_PREVIEW')
export const SCREEN_CLANS = screen('SCREEN_CLANS')
export const SCREEN_CLAN_CHAT = screen('SCREEN_CLAN_CHAT')
export const SCREEN_CLAN_MEMBER_DETAILS = screen('SCREEN_CLAN_MEMBER_DETAILS')
export const SCREEN_CLAN_SEARCH_PLAYER = screen('SCREEN_CLAN_SEARCH_PLAYER')
export const SCREEN_CUSTOM_GAMES = screen('SCREEN_CUSTOM_GAMES')
export const SCREEN_RANKED_GAMES = screen('SCREEN_RANKED_GAMES')
export const SCREEN_ROLE_CARDS_HUB = screen<{showCards?: boolean} | undefined>('SCREEN_ROLE_CARDS_HUB')
export const SCREEN_ROLE_CARDS_UPGRADE = screen('SCREEN_ROLE_CARDS_UPGRADE')
export const SCREEN_ROLE_CARDS_ABILITY_UPGRADE = screen('SCREEN_ROLE_CARDS_ABILITY_UPGRADE')
export const SCREEN_PRIVATE_CHAT = screen<{friendId: string}>('SCREEN_PRIVATE_CHAT')
export const SCREEN_SEARCH_FRIEND = screen('SCREEN_SEARCH_FRIEND')
export const SCREEN_SEND_GIFT_STEP_1 = screen<{friend?: unknown} | undefined>('SCREEN_SEND_GIFT_STEP_1')
export const SCREEN_SEND_GIFT_STEP_2 = screen('SCREEN_SEND_GIFT_STEP_2')
export const SCREEN_SEND_GIFT_STEP_3 = screen('SCREEN_SEND_GIFT_STEP_3')
export const SCREEN_SEND_GIFT_COLLECTION_SELECTION = screen('SCREEN_SEND_GIFT_COLLECTION_SELECTION')
export const SCREEN_SEND_GIFT_LEGACY_CALENDAR = screen<{friend?: unknown} | undefined>(
  'SCREEN_SEND_GIFT_LEGACY_CALENDAR',
)
export const SCREEN_GUARDIAN_TICKETS_MAIN_MENU = screen('SCREEN_GUARDIAN_TICKETS_MAIN_MENU')
export const SCREEN_GUARDIAN_TICKETS_SINGLE_TICKET = screen<{ticketId: string}>('SCREEN_GUARDIAN_TICKETS_SINGLE_TICKET')
export const SCREEN_GUARDIAN_TICKETS_ALL_TICKETS = screen('SCREEN_GUARDIAN_TICKETS_ALL_TICKETS')
export const SCREEN_GUARDIAN_TICKET_FORM = screen<{reason: 'REPORT' | 'APPEAL'}>('SCREEN_GUARDIAN_TICKET_FORM')
export const SCREEN_HELP = screen<{showRules?: boolean} | undefined>('SCREEN_HELP')
export const SCREEN_SETTINGS = screen('SCREEN_SETTINGS')
export const SCREEN_SUPPORT = screen('SCREEN_SUPPORT')
export const SCREEN_VOTING_GALLERY = screen('SCREEN_VOTING_GALLERY')
export const SCREEN_MAINTENANCE_MODE = screen('SCREEN_MAINTENANCE_MODE')

/** Belongs to whatever is in front: it shows an alert over whatever is in front, and leaves again. */
export const SCREEN_ALERT_MODAL_DISPATCHER: ScreenId<{title?: string; msg?: string}> = 'SCREEN_ALERT_MODAL_DISPATCHER'
