/**
 * Every value that is a setting of the build and not data from a server. Durations carry their unit in the name.
 * Ids of items are those of the catalogue.
 */
import {earnedItems} from '~/base/earnedItems'
import {offerItems, rankedItems} from '~/base/offerItems'
import {servers} from '~/platform/servers'

/**
 * Several lists can be joined by spreading them into one call, as `introOffer3ItemIds` does, and
 * an id that occurs twice is kept once: `ids('a', 'b', 'a')` has the size 2. Use it where code
 * asks whether an id belongs to a group. Where the position counts, as in `skinColorBodyPaintIds`,
 * the list stays an array. A set turns into `{}` in `JSON.stringify`, so spread it into an array
 * before sending or storing it.
 */
const ids = (...list: string[]): ReadonlySet<string> => new Set(list)
/**
 * One step of the loyalty progress. `loyaltyItemsMap` leads from either of its two avatar item ids
 * to this same object, so whoever holds an item's id finds the tokens it needs without knowing
 * which variant it is.
 */
export interface LoyaltyItem {
  /**
   * Sets the place of the step in `loyaltyItems`, which nothing sorts: a new step at 300 belongs
   * between those at 250 and 400. The distances are uneven (8, 25, 50, 75, then 225), so a step
   * has to be looked up by comparing and can't be calculated from a number of tokens.
   */
  readonly neededTokens: number
  /**
   * Also a key of `loyaltyItemsMap`, so no two steps may share an id. If they did, the map would
   * keep the later step alone, and the earlier one could no longer be found by that id.
   */
  readonly avatarItemIdMale: string
  /**
   * The same as `avatarItemIdMale` where one item serves both, and never missing, so readers need
   * no fallback. The steps at 225 and 400 tokens are the two with different ids.
   */
  readonly avatarItemIdFemale: string
}
/**
 * Without a third argument the female id is taken from the male one: `loyaltyItem(8, 'aa4x')` has
 * `aa4x` twice, while `loyaltyItem(225, 'g1ao', 'ww1p')` keeps both. The default can refer to
 * `avatarItemIdMale` because that parameter stands before it, so their order matters.
 */
const loyaltyItem = (neededTokens: number, avatarItemIdMale: string, avatarItemIdFemale = avatarItemIdMale) => ({
  neededTokens,
  avatarItemIdMale,
  avatarItemIdFemale,
})
/**
 * Stands outside `production` because that object needs it twice, as the list and as the source of
 * `loyaltyItemsMap`, and a literal can't refer to its own properties while it is being built. The
 * 17 steps give 34 pairs but 19 keys: where both ids are equal, the second pair overwrites the
 * first with the same object. List and map share their objects, so a step is edited here alone.
 */
const loyaltyItems: readonly LoyaltyItem[] = [
  loyaltyItem(8, 'aa4x'),
  loyaltyItem(25, '6q0j'),
  loyaltyItem(50, 've0z'),
  loyaltyItem(75, 'rvgv'),
  loyaltyItem(225, 'g1ao', 'ww1p'),
  loyaltyItem(250, 'z7wu'),
  loyaltyItem(400, 'pxd5', 'rwjr'),
  loyaltyItem(425, '9ng0'),
  loyaltyItem(600, 'ske1'),
  loyaltyItem(625, 'hca2'),
  loyaltyItem(850, '0x6m'),
  loyaltyItem(875, '1mky'),
  loyaltyItem(1000, '8ycb'),
  loyaltyItem(1025, 'qhuc'),
  loyaltyItem(1250, 'pfju'),
  loyaltyItem(1325, 'ff8u'),
  loyaltyItem(2000, 'wzgs'),
]

/**
 * Built once, when the module loads, so the environment is read at that moment. The fallbacks use
 * `||`, so a variable that is set but empty gets the local value, too. In `avatarItemIds` the
 * position of `...earnedItems` counts: a key of the same name above it would be overwritten, one
 * below it would win. `rankedAwardItemPromos` takes its order from the keys of `rankedItems` and
 * its `itemIdToCheck` from the first id of each tier, so reordering either one changes the promos.
 */
const production = {
  api: {
    authUrl: servers.auth,
    coreUrl: `${servers.home}/core`,
    gamesUrl: `${servers.home}/games`,
    gamesUrlAsia: `${servers.home}/games-asia`,
    originUrl: `${servers.home}/origin`,
    cosmeticsCdnUrl: `${servers.home}/cosmetics`,
    avatarsCdnUrl: `${servers.home}/avatars`,
  },
  shortPurchasableIdsHeaderKey: 'Short-Purchasable-Ids',
  cloudflareJwtHeaderKey: 'Bot-Check-Token',
  botCheckSiteKeys: {
    invisible: process.env.BRINDLEMOOR_BOT_CHECK_INVISIBLE || 'local-invisible',
    visible: process.env.BRINDLEMOOR_BOT_CHECK_VISIBLE || 'local-visible',
  },

  /** Where the team tries the web edition before a release: marked "DEV", and without ranked games. */
  webDevelopmentHost: process.env.BRINDLEMOOR_DEVELOPMENT_HOST || 'dev.brindlemoor.example',
  enableEarlyBirdBuild: false,
  androidPackageId: 'online.brindlemoor',
  iosBundleId: 'online.brindlemoor',
  appStoreId: process.env.BRINDLEMOOR_APP_STORE_ID || 'local-app',
  /** The account of the stores' reviewers, who see every offer. */
  playerIdIOSReview: process.env.BRINDLEMOOR_REVIEWER_ID || 'store-reviewer',
  productIds: {
    gems01: 'gems_01',
    gems02: 'gems_02',
    gems03: 'gems_03',
    gems04: 'gems_04',
    gems05: 'gems_05',
    gems06: 'gems_06',
    gemsDiscounted: 'gems_discounted',
    introOffer: 'intro_offer',
    introOffer2: 'intro_offer_2',
    introOffer3: 'intro_offer_3',
    introOfferDiscounted: 'intro_offer_discounted',
    introCardsOffer: 'intro_cards_offer',
    randomItemSet: 'random_item_set',
    randomItemSetDiscounted: 'random_item_set_discounted',
    roleCardsDiscounted: 'role_cards_discounted',
    advancedRoleCard: 'advanced_role_card',
    baseRoleCard: 'base_role_card',
  },

  /** The page's ad script, fetched only with the player's cookie consent. */
  adScriptUrl: `${servers.home}/ads/script.js`,
  admob: {
    adRewardUnitId: {android: 'local-rewarded', ios: 'local-rewarded'} as Record<string, string>,
    adInterstitialUnitId: {android: 'local-interstitial', ios: 'local-interstitial'} as Record<string, string>,
  },
  timeToLoadNewAdInSeconds: 10,
  videoAdsToPlay: {
    gamesCount: 3,
    minLoyaltyTokenCountToAvoid: 10,
    minutesAfterLastAd: 10,
    minutesBetweenGamesToResetCounter: 120,
  },

  playerOnlineHeartBeatInSeconds: 120,
  markPlayerAsOnlineMinutes: 5,
  lastOnlineDaysBeforeInvalidatePlayerPlayStatus: 3,
  canRefreshGameIdsOfFriendsAfterSeconds: 10,
  pollCustomGamesIntervalInSeconds: 10,
  pollGameInvitationsInSeconds: 15,
  pollGuardianTicketChatInSeconds: 20,
  friendsSearchTimeInSeconds: 3,
  heroJoiningTimeInSeconds: 20,
  playerIsTypingActiveInMs: 2000,
  playerIsTypingInactiveInMs: 3000,
  spamProtectionBarButtonIconInSeconds: 5,
  dailyRewardsReminderInHours: 24,
  playReminderInHours: 48,
  onlyFewPlayersOnlineModalFirstDisplaySeconds: 30,

  usernameMinLength: 3,
  usernameMaxLength: 14,
  passwordMinLength: 8,
  gameChatMessageMaxLength: 200,
  lastWillMaxLength: 800,
  clanChatPageSize: 50,
  clans: {maxMemberCount: 50, maxCoLeaderCount: 5, clanTagSeparator: '|', createClanGoldCosts: 1500},
  spamProtection: {seconds: 6, maxMessages: 4, disableSendMessageSeconds: 10},
  minPlayerCount: 8,
  minPlayerCountCustomGames: 5,
  onlyFewPlayersOnlineMinPlayerCountToAvoidFewPlayersOnlineWarning: 100,
  customGamesMaxPhaseTime: 300,
  customGamesMinClaimedRolesToClaimRandomRoles: 5,
  minAvatarItemsForInventoryAvatarSlots: 5,
  avatarSlots: {limit: 24, raisedLimit: 48, extraWithProfileCustomization: 12},
  soundVolumeMax: 5,
  vivoxVolumeMin: -50,
  vivoxVolumeMax: 50,
  vivoxVolumeDefault: 0,
  /** Where the voice service is reached when a game's credentials do not say. */
  voice: {
    environmentApiEndpoint: 'https://voice.brindlemoor.example/api',
    environmentDomain: 'voice.brindlemoor.example',
    domain: 'brindlemoor',
  },
  drawerLayoutEdgeWidth: 24,
  avatar: {largeDefaultBodyWidth: 120, smallDefaultBodyWidth: 40},
  ratingMinVictoryCount: 5,

  minLevelForAnnouncements: 2,
  minLevelForBattlePass: 3,
  minLevelForChallenges: 2,
  minLevelForClans: 3,
  minLevelForFeedbackVoting: 10,
  minLevelForHeroJoinButton: 10,
  minLevelForInventorySortingAndFilter: 5,
  minLevelForPlayersMenu: 2,
  minLevelForRandomSlot: 5,
  minLevelForRoleCards: 5,
  minLevelForRoses: 2,
  minLevelForRosesMultipleSend: 10,
  minLevelForSharing: 3,
  minLevelForShop: 1,
  minLevelForSpectating: 5,
  minLevelForStatisticsButton: 2,
  minLevelForTalismansInLobby: 5,
  minLevelToDisplayRankedGames: 5,
  minLevelToPlayCustomGames: 3,

  changeUsernameGoldCosts: 600,
  confirmHugeClaimGoldCosts: 1000,
  customGamesSilverPrice: 1000,
  talismans: {upgradeCostInSilver: 100, defaultStrength: 10, maxStrength: 80},
  lootBoxes: {epicOdds: 10, legendaryOdds: 2},

  defaultGameSettings: {
    nightDurationInMs: 30_000,
    dayDiscussionDurationInMs: 60_000,
    dayVotingDurationInMs: 30_000,
    startGameDelayInMs: 12_000,
  },
  customGamesDefaultRoles: ['villager', 'werewolf', 'seer', 'doctor', 'bodyguard', 'fool'] as readonly string[],
  customGamesRolesOnlyOnceAllowed: ['president', 'cupid', 'jailer', 'warden'] as readonly string[],

  avatarItemIds: {
    defaultEyes: 'w8ga',
    defaultGravestone: 'fet3',
    worriedEyes: 'gtcs',
    sadMouth: '7sdi',
    tutorialHat: 'xgrc',
    achievementItem: 'g9rg',
    banPan: 'ehyz',
    darkOwlHat: 'ei53',
    ...earnedItems,
    discordShirt: 'kh0h',
    giftOfferItem1: 'sa7p',
    giftOfferItem2: 'bizv',
    introOfferItemIds: ids(...offerItems.starter),
    introOffer2ItemIds: ids(...offerItems.starterDeluxe),
    introOffer3ItemIds: ids(...offerItems.starterEpic, ...offerItems.starterEpicProfileIcons),
    customGames: 'plwc',
    introOfferCardsFemaleItemIds: ids(...offerItems.cardsFemale),
    profile: {male: ids(...offerItems.profileMale), female: ids(...offerItems.profileFemale)},
  },
  defaultAvatarItems: ['2dgv', 'qnem', '6grg', '7fqu'] as readonly string[],
  /** The body paints that everybody may wear, from light to dark. */
  skinColorBodyPaintIds: ['xKF', '37K', 'dZE', 'bGX', 'A_K', '5_1', 'WlV', 'U3p'] as readonly string[],
  friendInviteItems: ids('7k5v', 'm279', 'x6f5'),
  webItemIds: earnedItems.webItemIds,
  zodiacItemsGravestones: ids('4sis'),
  zodiacItemsOther: ids('0g16', '0iyj', 'zoho', 'ihz2', '6ckh', '5q50', 'hklp', 'cpbs', '5ksl', 'zfsz', 'kzfc'),
  puppiesGravestones: ids('zeg6'),
  puppiesOther: ids('hd35', '8k3w', '932k', 'ecvi', 'kufg', '86fk', 'eut0', 'tct0'),
  purchasableGravestoneItemIds: ids('0kee', '079d', 'zt3f'),
  /** Emojis that are sold together for gems: animals, magic, and treats. */
  emojiPacks: {
    EMOJI_1: ['e1e', 'e1f', 'e1g', 'e1h', 'e1i', 'e1j', 'e1k', 'e1l'],
    EMOJI_2: ['e1w', 'jmK', 'e1y', 'e20', 'e22', 'e23', 'e27', 'e29'],
    EMOJI_3: ['e2l', 'e2m', 'e2n', 'e2o', 'e2p', 'e2q', 'e2t', 'e2u'],
  },
  /** Ascending by `neededTokens`: the loyalty progress relies on it. */
  loyaltyItems,
  loyaltyItemsMap: new Map(
    loyaltyItems.flatMap(
      item =>
        [
          [item.avatarItemIdMale, item],
          [item.avatarItemIdFemale, item],
        ] as const,
    ),
  ) as ReadonlyMap<string, LoyaltyItem>,
  /** From the lowest tier. */
  rankedAwardItemPromos: Object.entries(rankedItems).map(([type, [itemIdToCheck]]) => ({
    type: type as keyof typeof rankedItems,
    itemIdToCheck: itemIdToCheck as string,
    imageName: `ranked-${type.toLowerCase()}`,
    imagePrimaryColor: '#1b1f4b',
  })),
  singleRosePackageId: 'rose-single',

  storeUrls: {appStore: 'https://apps.brindlemoor.example/ios', playStore: 'https://apps.brindlemoor.example/android'},
  mirefoldStoreUrls: {
    appStore: 'https://apps.brindlemoor.example/mirefold/ios',
    playStore: 'https://apps.brindlemoor.example/mirefold/android',
  },
  hushmereStoreUrls: {
    appStore: 'https://apps.brindlemoor.example/hushmere/ios',
    playStore: 'https://apps.brindlemoor.example/hushmere/android',
  },
  panridgeUrls: {
    android: 'https://apps.brindlemoor.example/panridge/android',
    ios: 'https://apps.brindlemoor.example/panridge/ios',
    web: 'https://apps.brindlemoor.example/panridge',
  },
  festajarUrls: {
    android: 'https://apps.brindlemoor.example/festajar/android',
    ios: 'https://apps.brindlemoor.example/festajar/ios',
    web: 'https://apps.brindlemoor.example/festajar',
  },
  legalUrls: {
    privacyPolicy: `${servers.home}/legal/privacy`,
    privacyPolicyAdTechnologyProviders: `${servers.home}/legal/ad-partners`,
    adsDataUse: 'https://policies.google.com/technologies/partner-sites',
    termsOfConditions: `${servers.home}/legal/terms`,
    termsOfConditionsPublicApi: `${servers.home}/legal/public-api`,
    imprint: `${servers.home}/legal/imprint`,
    disclaimer: `${servers.home}/legal/disclaimer`,
  },
  publicApiDocsUrl: `${servers.home}/legal/public-api`,
  discordInviteUrl: 'https://community.brindlemoor.example',
  instagramUrl: 'https://pictures.brindlemoor.example',
  facebookUrl: 'https://friends.brindlemoor.example',
  redditUrl: 'https://talk.brindlemoor.example',
  brindlemoorWebUrl: servers.site,
  mentorChatUrl: `${servers.home}/mentors`,
  olderMentorChatUrl: `${servers.home}/mentors`,
  supportMail: 'help@brindlemoor.example',
}

/**
 * Derived from the literal, so a new setting is declared by adding it there, and renaming one
 * shows up as a type error wherever the old name is read. The literal has no `as const` on purpose
 * of its types: `minLevelForSpectating` is a `number` and not the literal type `5`, or
 * `development` could not set it to 1. Where the inferred type would be too loose or too narrow,
 * the value carries its own cast, such as `readonly string[]`.
 */
export type Config = typeof production
/** What differs while developing. */
const development: Partial<Config> = {minLevelForSpectating: 1}

/**
 * Only the exact value `development` mixes in the overrides, so spectating starts at level 1 there
 * and at level 5 under any other value, `test` included. The spread replaces whole top-level
 * properties: an override of `spamProtection` has to repeat all three of its fields, which
 * `Partial<Config>` demands as well. `Readonly` likewise covers the top level, so treat nested
 * objects as constants, since every importer shares them.
 */
export const config: Readonly<Config> =
  process.env.NODE_ENV === 'development' ? {...production, ...development} : production
