/** The switches and special modes of a custom game, as the editor and the details dialog list them. */
import type {Query} from '~/base/store'
import type {TextKey} from '~/base/texts/strings'
import {USUAL_PLAYER_COUNT, type GameSettings} from '~/customgames/records'
import {Vivox} from '~/game/voice/Vivox'
import {customGameSettingIds} from '~/settings/featureFlags/records'
import {enabledCustomGameSettings, featureFlag} from '~/settings/featureFlags/state'
import type {GlyphName} from '~assets/out/glyphs'

/**
 * Maps each boolean field of GameSettings to its own name and the others to never, then joins the
 * results into a union. So privateGame is accepted as a setting, while name, a text, is a type
 * error. Optional fields add undefined to the union, which Option removes again with NonNullable.
 */
type Switch = {
  [Name in keyof GameSettings]: GameSettings[Name] extends boolean | undefined ? Name : never
}[keyof GameSettings]
export interface Option {
  readonly setting: NonNullable<Switch>
  readonly title: TextKey
  readonly info?: TextKey
  /**
   * withinRights switches marked rule options off when the account lacks premium. Special modes
   * need no mark, since it resets all of them.
   */
  readonly isPremium?: boolean
  /**
   * A query and not a fixed value, so the answer follows the flags and the server's list in the
   * state. Entries without it name no condition.
   */
  readonly isOffered?: Query<boolean>
}
export interface SpecialMode extends Option {
  readonly icon: GlyphName
  /** One of the modes of which older servers allow only one at a time. */
  readonly isExclusive?: boolean
  /** In place of only flipping its setting. */
  readonly turn?: (settings: GameSettings, on: boolean) => GameSettings
}

/**
 * Private chat ends together with the couples. The row and grid wars apply this only if allCoupled
 * was on, so a private chat chosen without couples survives.
 */
const WITHOUT_COUPLES = {allCoupled: false, privateChatEnabled: false}
/**
 * The order matters, as modesOf filters this list and returns the active modes in the same
 * sequence. withinRights and toggleMode also walk through it, so a mode added here is reset for
 * accounts without premium and, if exclusive, switched off by the other exclusive ones.
 */
export const specialModes: readonly SpecialMode[] = [
  {
    setting: 'isRowWars',
    title: 'crazy_game_mode_row_wars',
    info: 'crazy_game_mode_row_wars_info',
    icon: 'line-columns',
    isExclusive: true,
    // Turned on in a game with allCoupled, this gives isRowWars true and allCoupled,
    // privateChatEnabled and isGridWars false. If neither couples nor grid wars were on, the
    // condition is false, spreading it adds nothing, and only isRowWars changes.
    turn: (settings, on) =>
      settings.copy({
        isRowWars: on,
        ...(on && (settings.allCoupled || settings.isGridWars) && {...WITHOUT_COUPLES, isGridWars: false}),
      }),
  },
  {
    setting: 'isGridWars',
    title: 'crazy_game_mode_grid_wars',
    info: 'crazy_game_mode_grid_wars_info',
    icon: 'chess',
    isOffered: featureFlag('gridWarsCustomPremiumEnabled'),
    // Only allCoupled stands in the way here; isRowWars is not touched, as both may be on
    // together.
    turn: (settings, on) => settings.copy({isGridWars: on, ...(on && settings.allCoupled && WITHOUT_COUPLES)}),
  },
  {
    setting: 'allCoupled',
    title: 'crazy_game_mode_all_coupled',
    info: 'crazy_game_mode_all_coupled_info',
    icon: 'kiss-wink-heart',
    isExclusive: true,
    // The counterpart of the two above: couples end row wars and, with them, grid wars. Turning
    // couples off changes nothing else, and turning them on does not enable private chat.
    turn: (settings, on) =>
      settings.copy({allCoupled: on, ...(on && settings.isRowWars && {isRowWars: false, isGridWars: false})}),
  },
  {
    setting: 'mandatoryVote',
    title: 'crazy_game_mode_mandatory_vote',
    info: 'crazy_game_mode_mandatory_vote_info',
    icon: 'hand-point-right',
    isExclusive: true,
  },
  {
    setting: 'unleashedElements',
    title: 'crazy_game_mode_unleashed_elements',
    info: 'crazy_game_mode_unleashed-elements_info',
    icon: 'cloud-sun-rain',
    isExclusive: true,
    isOffered: featureFlag('unleashedElementsActive'),
  },
  {
    setting: 'hotPotatoEnabled',
    title: 'crazy_game_mode_hot_potato',
    info: 'crazy_game_mode_hot_potato_info',
    icon: 'bomb',
    isOffered: featureFlag('hotPotatoPremiumCustomActive'),
  },
  {
    setting: 'assassinsConvention',
    title: 'crazy_game_mode_assassins_convention',
    info: 'crazy_game_mode_assassins_convention_info',
    icon: 'user-ninja',
    isOffered: featureFlag('assassinsConventionActive'),
    // Nine assassins fill only a table of nine.
    turn: (settings, on) => settings.withAssassinsConvention(on).withPlayerCount(on ? 9 : USUAL_PLAYER_COUNT),
  },
]

/**
 * None of these is marked as premium, so withinRights leaves them as they were when it cuts older
 * settings down to what the account owns.
 */
export const accessOptions: readonly Option[] = [
  {setting: 'privateGame', title: 'custom_games_private_game', info: 'custom_games_private_game_info'},
  {setting: 'friendsGameEveryoneCanInvite', title: 'custom_games_everyone_can_invite'},
  {
    setting: 'preventAutostartIfLobbyIsFull',
    title: 'custom_games_prevent_autostart',
    info: 'custom_games_prevent_autostart_info',
    isOffered: featureFlag('tournamentSettingsForCustomGameActive'),
  },
]

/**
 * Takes no info text; an entry that needs one spreads the result and adds it, as
 * anonymousPlayersEnabled does. Left out, isOffered stays undefined, as for privateChatEnabled.
 */
const premium = (setting: Option['setting'], title: TextKey, isOffered?: Query<boolean>): Option => ({
  setting,
  title,
  isOffered,
  isPremium: true,
})
/**
 * For settings that the server names in a list of ids instead of giving each its own feature flag.
 * The list is read anew at each query.
 */
const isEnabledByServer =
  (id: string): Query<boolean> =>
  state =>
    enabledCustomGameSettings(state).includes(id)

/**
 * For an account without premium, withinRights keeps votesHidden but sets lastWillEnabled to
 * false, because only the latter is built by premium. A new paid rule must therefore carry the
 * mark, or it would stay on in settings taken from the device's history.
 */
export const ruleOptions: readonly Option[] = [
  {setting: 'hideRoleOnDeath', title: 'custom_games_hide_role_on_death'},
  {setting: 'votesHidden', title: 'custom_games_votes_hidden'},
  {setting: 'discussionSkipEnabled', title: 'custom_games_skip_discussion'},
  {setting: 'talismansEnabled', title: 'enable_talismans'},
  {setting: 'roleCardsDisabled', title: 'custom_games_disable_role_cards'},
  {setting: 'honorEnabled', title: 'custom_games_honor', isOffered: featureFlag('honorEnabled')},
  {setting: 'chatBubblesEnabled', title: 'custom_games_chat_bubbles', isOffered: featureFlag('chatBubblesEnabled')},
  {
    setting: 'effectSepiaEnabled',
    title: 'custom_games_sepia',
    isOffered: isEnabledByServer(customGameSettingIds.SEPIA_EFFECT),
  },
  {setting: 'voiceEnabled', title: 'custom_games_voice', isOffered: () => Vivox.isPresent()},
  {
    setting: 'disableSpecSeeingDeathChat',
    title: 'custom_games_close_death_chat',
    isOffered: featureFlag('tournamentSettingsForCustomGameActive'),
  },
  premium(
    'clearChatDaily',
    'custom_games_clear_chat_daily',
    featureFlag('clearChatDailySettingForCustomGamePremiumActive'),
  ),
  premium('proximityChatEnabled', 'custom_games_proximity_chat', featureFlag('proximityChatPremiumCustomEnabled')),
  premium('privateChatEnabled', 'custom_game_settings_private_chat'),
  premium('dayPrivateChatEnabled', 'custom_games_day_private_chat'),
  premium('roseTradingEnabled', 'custom_games_rose_trading', featureFlag('roseTradingActive')),
  premium('randomPhaseDuration', 'custom_games_random_phase_duration_name', featureFlag('season33QOLEnabled')),
  {
    ...premium('anonymousPlayersEnabled', 'custom_games_anonymous', featureFlag('season36QOLEnabled')),
    info: 'custom_games_anonymous_info',
  },
  premium('lastWillEnabled', 'custom_games_last_will', isEnabledByServer(customGameSettingIds.LAST_WILL)),
  premium('draftingEnabled', 'crazy_game_role_drafting', featureFlag('draftingCustomPremiumEnabled')),
]

/** The convention switches some settings off; they stay off while it is on. */
export const isRuledOut = (settings: GameSettings, {setting}: Option) =>
  !!settings.assassinsConvention && !settings.copy({[setting]: true}).withAssassinsConvention(true)[setting]

/** Grid wars are played with row wars on, and are named alone. */
export const modesOf = (settings: GameSettings) =>
  specialModes.filter(({setting}) => settings[setting] && !(setting === 'isRowWars' && settings.isGridWars))
