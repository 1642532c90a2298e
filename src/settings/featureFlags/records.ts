/** What the core server has switched on for this client. */
import {config} from '~/base/config'
import {flag, from, list, or, record, text} from '~/base/record'

/** Each switch under the name by which the app asks for it. */
const SWITCHES = [
  // Rules of roles
  'alphaBuffActive',
  'berserkShadowCancelActive',
  'bomberSelectAllActive',
  'conjurorBuffActive',
  'deadAccompliceInfoActive',
  'flaggerDelayActive',
  'instigatorBuffActive',
  'instigatorKillIfRecruitFledActive',
  'jailerDarkenActive',
  'preacherReworkActive',
  'sectLeaderReworkActive',
  'sectLeaderSameTeamActionsEnabled',
  'sheriffReworkActive',
  'sorcererBuffActive',
  'splitWolfRework2Active',
  'stormWolfCombinedAbilityBuffActive',
  'stormWolfEvilAndFogActive',
  'stubbornReworkActive',
  'wolfShamanEnchantAsLastWwActive',
  'season33RoleQOLEnabled',
  'season36RoleQOLEnabled',
  // The game and its end
  'newDeathAnimationsActive',
  'privateRoleRevealsEnabled',
  'reworkedDraftingEnabled',
  'reworkedSpamProtectionActive',
  'chatBubblesEnabled',
  'honorEnabled',
  'customGamesPlayAgainActive',
  'antiHarassmentEnabled',
  'enhancedProfileBlockingEnabled',
  'roseTradingActive',
  'tournamentSettingsForCustomGameActive',
  'miniGamesEnabled',
  'miniGamesInPreLobbyEnabled',
  'miniGameSimpleMathEnabled',
  // Custom games
  'assassinsConventionActive',
  'clearChatDailySettingForCustomGamePremiumActive',
  'customGamesExtraParamsInsteadOfGameModeActive',
  'customGamesPinnedMessageActive',
  'customPlayerCountEnabled',
  'customRandomRolesEnabled',
  'draftingCustomPremiumEnabled',
  'gridWarsCustomPremiumEnabled',
  'hotPotatoPremiumCustomActive',
  'proximityChatPremiumCustomEnabled',
  'unleashedElementsActive',
  'season43QolEnabled',
  // Avatar, inventory, shop and role cards
  'additionalAvatarItemLayersEnabled',
  'avatarBackgroundsEnabled',
  'avatarItemTagFilterEnabled',
  'bodyPaintsEnabled',
  'equipMultipleRoleIconsActive',
  'generateShareAvatarOthers',
  'inventoryLargeBackgroundAutoPlayActive',
  'legendaryRoleIconsActive',
  'moveXpBoostersToInventoryEnabled',
  'shareAvatarActive',
  'season32InventoryChangesEnabled',
  'season34QOLEnabled',
  'swipActionsEnabled',
  'calendarOpenAllActive',
  'legacyCalendarsActive',
  'xpBoostersActive',
  'equipMultipleRoleCardsActive',
  'quickRoleCardUpgradesEnabled',
  // Clans, friends, gifts and profile
  'season31ClanChangesEnabled',
  'friendListMassActionsActive',
  'friendRequestChatEnabled',
  'legacyCalendarsGiftable',
  'reportClanChatAndPrivateMessagesEnabled',
  'season46QoLEnabled',
  'eventBookEnabled',
  'friendsSinceEnabled',
  'profileCustomizationEnabled',
  'profileVisibilityEnabled',
  'reworkedHonorActive',
  // Ranked, events and the home screen
  'rankedLeaderboardsEnabled',
  'spLogsActive',
  'equipChallengeTalismansEnabled',
  'season32ChangesEnabled',
  // Settings, accounts and support
  'atLanguageEnabled',
  'bandedRowColorsEnabled',
  'changelogsActive',
  'discordLinkingEnabled',
  'freeDarkModeActive',
  'gameLogsEnabled',
  'legacyMusicEnabled',
  'signOutOfAllDevicesActive',
  'twitchLinkingEnabled',
  'season33SecurityEnabled',
  'reportTicketCreatesPlayerReportActive',
  'showAutobanReasonBeforeTicketActive',
  // Many places at once
  'season31ChangesEnabled',
  'season33QOLEnabled',
  'season35QOLEnabled',
  'season36QOLEnabled',
  'season39QOLEnabled',
  'season41QOLEnabled',
  'season42QOLEnabled',
  'season44QoLEnabled',
] as const
/** Lists of role ids: the roles whose newer rules hold. */
const ROLE_LISTS = [
  'season37RoleQOLRoles',
  'season41RoleQOLRoles',
  'season42RoleQOLRoles',
  'season43RoleQOLRoles',
  'season44RoleQOLRoles',
] as const

/** Where the server writes a name in another way. */
const OTHER_NAMES: {readonly [Name in Switch]?: string} = {
  swipActionsEnabled: 'swipeActionsEnabled',
  bodyPaintsEnabled: 'bodyPaintEnabled',
  season44QoLEnabled: 'season44QolEnabled',
}

/**
 * The union of the literal names above, which works because the list is `as const`. A name added
 * there can be asked for at once, and a misspelt one fails to compile; without `as const` this
 * would be plain string.
 */
export type Switch = (typeof SWITCHES)[number]
/**
 * Kept apart from Switch because the values differ: a switch is a boolean, while these hold lists
 * of role ids.
 */
export type RoleList = (typeof ROLE_LISTS)[number]
/**
 * The types above are gone at run time, so the names are exported as values too. The wider type
 * hides the exact tuple from importers but still admits nothing except known names.
 */
export const switches: readonly Switch[] = SWITCHES
export const roleLists: readonly RoleList[] = ROLE_LISTS

/**
 * The default matters because each answer replaces the last one whole. If one answer has
 * miniGamesEnabled on and the next does not mention it, it is off again.
 */
const off = or(flag, false)
/**
 * A missing list is empty, so no role follows the newer rules. The ids stay plain text here and
 * may include roles this app does not know; these are left out later, when reworkedRoles turns ids
 * into roles.
 */
const none = or(list(text), [])
/**
 * Builds one field for each name, so the lists above remain the single place to add a flag. With
 * ROLE_LISTS it gives five fields that all use `none`. The cast restores the exact names, which
 * Object.fromEntries loses, and the compiler takes it on trust: the result must keep having one
 * entry per name.
 */
const each = <Name extends string, F>(names: readonly Name[], field: (name: Name) => F) =>
  Object.fromEntries(names.map(name => [name, field(name)])) as {readonly [Each in Name]: F}

/** Test builds have these whatever the server says. */
const FORCED = {
  bodyPaintsEnabled: true,
  swipActionsEnabled: true,
  additionalAvatarItemLayersEnabled: true,
  bandedRowColorsEnabled: true,
  season42QOLEnabled: true,
  season43QolEnabled: true,
  season44QoLEnabled: true,
  season42RoleQOLRoles: ['shadow-wolf'],
  season43RoleQOLRoles: ['medium'],
  season44RoleQOLRoles: ['lurker', 'instigator'],
  giftIndividualCollectionItemsEnabled: true,
  miniGamesInPreLobbyEnabled: true,
  miniGameSimpleMathEnabled: true,
  legacyMusicEnabled: true,
  profileCustomizationEnabled: true,
}

/** What an answer leaves out is off. */
export class FeatureFlags extends record({
  ...each(SWITCHES, name => (OTHER_NAMES[name] ? from(OTHER_NAMES[name], off) : off)),
  ...each(ROLE_LISTS, () => none),
  giftIndividualCollectionItemsEnabled: off,
  /** The settings that custom games may have, by `customGameSettingIds`. */
  customEnabledGameModesSettings: none,
}) {
  /**
   * The raw answer may be missing, in which case each field takes its default. The config is read
   * each time a record is made and not at import, so a record keeps the values that held when it
   * was built.
   */
  constructor(object?: object) {
    // FORCED is spread last, so it wins: {legacyMusicEnabled: false} still ends up true in such a
    // build. Lists are replaced and not merged, so ['siren'] for season43RoleQOLRoles becomes
    // ['medium']. Spreading undefined adds nothing, which is why this also works without an
    // answer. The spread makes a new object, so the answer passed in is not changed.
    super(config.enableEarlyBirdBuild ? {...object, ...FORCED} : object)
  }
  /**
   * The flags in force without any answer: switches off and lists empty, except that test builds
   * have their forced values here too.
   */
  static createDefault() {
    return new FeatureFlags()
  }
}

/**
 * The keys are the names used in code, the values the ids as they occur in
 * `customEnabledGameModesSettings`. A value must match that text exactly and cannot be derived
 * from its key: ASSASSINS_CONVENTION is 'assassins-conference' and NINE_PLAYER_GAME is
 * '9-player-game'. Renaming a key is a matter for the code alone, while changing a value breaks
 * the match with the answer. `as const` keeps each id as a literal type.
 */
export const customGameSettingIds = {
  HERO_JOIN_ENABLED: 'hero-join-enabled',
  HIDE_SUICIDE_ROLE_ENABLED: 'hide-suicide-role-enabled',
  DISCUSSION_SKIP_ENABLED: 'discussion-skip-enabled',
  COUPLE_ALL: 'couple-all',
  ROWS_WARS: 'rows-wars',
  GRID_WARS: 'grid-wars',
  UNLEASHED_ELEMENTS: 'unleashed-elements',
  ROLE_CARDS_DISABLED: 'role-cards-disabled',
  MANDATORY_VOTE: 'mandatory-vote',
  CLEAR_CHAT_DAILY: 'clear-chat-daily',
  ASSASSINS_CONVENTION: 'assassins-conference',
  HOT_POTATO: 'hot-potato',
  SEPIA_EFFECT: 'sepia-effect',
  NINE_PLAYER_GAME: '9-player-game',
  TWENTY_FIVE_PLAYER_GAME: '25-player-game',
  HONOR_ENABLED: 'honor-enabled',
  HIDE_ROLE_ON_DEATH: 'hide-role-on-death',
  RANDOM_PHASE_DURATION: 'random-phase-duration',
  EMAIL_VERIFICATION_MANDATORY: 'email-verification-mandatory',
  PRIVATE_CHATS: 'private-chats',
  DAY_PRIVATE_CHATS: 'day-private-chats',
  PROXIMITY_CHAT: 'proximity-chat',
  RANDOM_INCLUDES_ADVANCED_ROLES: 'random-includes-advanced-roles',
  LAST_WILL: 'last-will',
  DRAFTING: 'drafting',
} as const
