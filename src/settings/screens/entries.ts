/** What the settings screen offers, group by group. A feature adds its line here. */
import {MODAL_AD_CONSENT} from '~/ads/dialogIds'
import {KEY_AD_CONSENT_AVAILABLE} from '~/ads/state'
import {config} from '~/base/config'
import {MailtoUtils} from '~/base/mailto'
import {type ModalId, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {
  SCREEN_CHANGE_USER_PROFILE,
  SCREEN_GUARDIAN_TICKETS_MAIN_MENU,
  SCREEN_HELP,
  SCREEN_LOOTBOX,
  type ScreenId,
} from '~/base/screenIds'
import type {Operation, Query} from '~/base/store'
import {languages} from '~/base/texts/languages'
import {strings, type TextKey} from '~/base/texts/strings'
import {MODAL_OWN_PLAYER_BOT} from '~/clans/bots/dialogIds'
import {playerBotsEnabled} from '~/clans/bots/state'
import {MODAL_COOKIES} from '~/consent/dialogIds'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {MODAL_DAILY_REWARD} from '~/dailyrewards/dialogIds'
import {MODAL_AVATAR_ITEMS_TAGGING} from '~/inventory/dialogIds'
import {MODAL_INVITE_FRIENDS_REWARDS} from '~/friends/dialogIds'
import {MODAL_GIFT_LOG} from '~/gifts/dialogIds'
import {MODAL_CREATOR_PLEDGE, MODAL_DISCORD_AUTHORIZATION, MODAL_TWITCH_AUTHORIZATION} from '~/linking/dialogIds'
import {MODAL_ANNOUNCEMENTS, MODAL_CHANGELOGS} from '~/news/dialogIds'
import {isWeb, PlatformUtils} from '~/platform/checks'
import {device} from '~/platform/current'
import {MODAL_APP_LANGUAGE, MODAL_CREDITS, MODAL_SETTINGS} from '~/settings/dialogIds'
import {featureFlag} from '~/settings/featureFlags/state'
import {showDeviceInformation} from '~/settings/screens/deviceInformation'
import {MODAL_BLOCKED_PLAYERS, MODAL_GAME_LOGS, MODAL_RATE_APP, MODAL_SUPPORT_PIN} from '~/support/dialogIds'
import {blockedPlayerIds} from '~/support/state/blockedPlayers'
import {handleClickWrapped} from '~/wrapped/operations'
import type {WrappedData} from '~/wrapped/records'

/**
 * One row of the screen. Its functions are called late: `when` and `value` while the row is drawn,
 * `run` when it is pressed.
 */
export interface Entry {
  readonly title: TextKey
  /** Fills the title's placeholder. */
  readonly titleValue?: string
  readonly glyph: string
  /**
   * Returns an operation and does not act itself; the row dispatches what it gets. Work done
   * directly in `run` would bypass the store's dispatch.
   */
  readonly run: () => Operation<unknown>
  /** Evaluated while the screen is open. */
  readonly when?: Query<boolean>
  /** Leaves the app. */
  readonly isLink?: boolean
  /** What is chosen at present. */
  readonly value?: () => string
}
/**
 * One card. The title is also the card's React key and must be unique among the groups.
 */
export interface Group {
  readonly title: TextKey
  readonly entries: readonly Entry[]
  /**
   * Starts the card closed under a touchable heading, and makes `inColumns` count it as a single
   * row.
   */
  readonly isFolded?: boolean
}
/**
 * Limits what callers of `dialog` may add, so that the spread there cannot replace the glyph,
 * title or `run`.
 */
type More = Pick<Entry, 'when' | 'value'>

/**
 * An entry that opens a dialog without parameters. Dialogs that need some, such as the gift log,
 * write their own `run`.
 */
const dialog = (glyph: string, title: TextKey, id: ModalId, more?: More): Entry => ({
  glyph,
  title,
  run: () => showModal(id),
  ...more,
})
/**
 * An entry that pushes a screen without parameters.
 */
const screen = (glyph: string, title: TextKey, id: ScreenId<any>): Entry => ({
  glyph,
  title,
  // Two functions deep: the outer one makes the operation, the inner one navigates once that is
  // dispatched. With a single arrow the push would happen while the operation is being made, and
  // its result would be dispatched.
  run: () => () => NavigationService.push(id),
})
/**
 * Both gift entries open the same dialog and differ only in the direction handed to it.
 */
const giftLog = (glyph: string, title: TextKey, direction: 'sent' | 'received'): Entry => ({
  glyph,
  title,
  run: () => showModal(MODAL_GIFT_LOG, {direction}),
})
/**
 * Sets `isLink`, which gives the row the link role and the icon for external links.
 */
const link = (glyph: string, title: TextKey, address: string): Entry => ({
  glyph,
  title,
  isLink: true,
  run: () => () => device.open(address),
})

/**
 * The flag queries are made once, when the module loads, and handed to entries as `when`. What
 * they yield is still read from the store while a row is shown.
 */
const changelogsActive = featureFlag('changelogsActive')
const gameLogsEnabled = featureFlag('gameLogsEnabled')
const discordLinkingEnabled = featureFlag('discordLinkingEnabled')
const twitchLinkingEnabled = featureFlag('twitchLinkingEnabled')
const {legalUrls} = config

/**
 * A function and not a constant, because the entries for the yearly summaries depend on data from
 * the store. The order of groups here is the order on the screen, and `inColumns` cuts it in two
 * without rearranging it.
 */
const groupsWith = (summaries: readonly WrappedData[]): readonly Group[] => [
  {
    title: 'settings_group_app',
    entries: [
      {
        glyph: 'sliders-h',
        title: 'settings_title',
        run: () => showModal(MODAL_SETTINGS, {positiveBtnText: strings.common_ok}),
      },
      dialog('language', 'common_language', MODAL_APP_LANGUAGE, {
        // A function, so that the name is looked up at each drawing and follows a change of
        // language. Each language that `strings` can report needs an entry in `languages`.
        value: () => languages[strings.getLanguage()]!.name,
      }),
    ],
  },
  {
    title: 'settings_group_account',
    entries: [
      screen('user', 'settings_account', SCREEN_CHANGE_USER_PROFILE),
      dialog('discord', 'settings_discord_account', MODAL_DISCORD_AUTHORIZATION, {
        when: discordLinkingEnabled,
      }),
      dialog('twitch', 'settings_twitch_account', MODAL_TWITCH_AUTHORIZATION, {
        when: twitchLinkingEnabled,
      }),
      dialog('heart', 'settings_creator_pledge', MODAL_CREATOR_PLEDGE),
      dialog('tag', 'common_avatar_items_tagging', MODAL_AVATAR_ITEMS_TAGGING, {
        // The double negation turns a missing player into false, as `when` has to yield a boolean.
        when: state => !!KEY_PLAYER(state)?.canEditPurchasableItemTags,
      }),
      dialog('ban', 'blocked_players', MODAL_BLOCKED_PLAYERS, {
        // The row disappears once the last blocked player is removed.
        when: state => blockedPlayerIds(state).size > 0,
      }),
    ],
  },
  {
    title: 'settings_group_gifts',
    entries: [
      dialog('user-friends', 'invite_friends_rewards', MODAL_INVITE_FRIENDS_REWARDS),
      dialog('calendar', 'settings_daily_rewards', MODAL_DAILY_REWARD),
      {
        ...screen('tag', 'settings_redeem', SCREEN_LOOTBOX),
        // Has to come after the spread, whose own `run` pushes the screen without `isRedeem`.
        run: () => () => NavigationService.push(SCREEN_LOOTBOX, {isRedeem: true}),
      },
    ],
  },
  {
    title: 'gift_history',
    isFolded: true,
    entries: [
      giftLog('paper-plane', 'gift_history_sent', 'sent'),
      giftLog('gift', 'gift_history_received', 'received'),
    ],
  },
  {
    title: 'wrapped_summaries',
    isFolded: true,
    entries: summaries.map(({year}, index) => ({
      glyph: 'star',
      title: 'wrapped',
      titleValue: String(year),
      // Passes the position within `summaries`, not the year. Sorting or filtering the list here
      // would make a row open another year's summary. The year only fills the title's placeholder.
      run: () => handleClickWrapped(index),
    })),
  },
  {
    title: 'settings_group_news',
    entries: [
      dialog('bullhorn', 'common_announcements', MODAL_ANNOUNCEMENTS),
      dialog('scroll', 'settings_changelogs', MODAL_CHANGELOGS, {when: changelogsActive}),
      dialog('history', 'settings_game_logs', MODAL_GAME_LOGS, {when: gameLogsEnabled}),
    ],
  },
  {
    title: 'settings_group_help',
    entries: [
      screen('question-circle', 'glyph_question_circle', SCREEN_HELP),
      screen('shield-alt', 'guardian_tickets_title', SCREEN_GUARDIAN_TICKETS_MAIN_MENU),
      dialog('key', 'common_support_pin', MODAL_SUPPORT_PIN),
      dialog('robot', 'settings_public_api', MODAL_OWN_PLAYER_BOT, {when: playerBotsEnabled}),
      dialog('star', 'settings_rate', MODAL_RATE_APP, {when: () => !isWeb()}),
      {
        glyph: 'envelope',
        title: 'settings_contact',
        isLink: true,
        // The mail helper receives `dispatch` as an argument and is not itself dispatched.
        run: () => dispatch => MailtoUtils.openMailto(config.supportMail, dispatch),
      },
      {glyph: 'info-circle', title: 'settings_device_information', run: showDeviceInformation},
    ],
  },
  {
    title: 'settings_group_community',
    isFolded: true,
    entries: [
      link('discord', 'settings_discord', config.discordInviteUrl),
      link('instagram', 'settings_instagram', config.instagramUrl),
      link('facebook', 'settings_facebook', config.facebookUrl),
      link('reddit', 'settings_reddit', config.redditUrl),
    ],
  },
  {
    title: 'settings_group_legal',
    isFolded: true,
    entries: [
      link('file-lines', 'settings_legal_terms', legalUrls.termsOfConditions),
      link('user-shield', 'settings_legal_privacy_policy', legalUrls.privacyPolicy),
      link('file-lines', 'settings_legal_imprint', legalUrls.imprint),
      link('file-lines', 'settings_legal_disclaimer', legalUrls.disclaimer),
      dialog('cookie-bite', 'cookie_settings', MODAL_COOKIES, {when: () => isWeb() && !PlatformUtils.isSteam()}),
      dialog('user-shield', 'ad_consent_title', MODAL_AD_CONSENT, {when: KEY_AD_CONSENT_AVAILABLE}),
      {
        glyph: 'history',
        title: 'ad_consent_reset',
        when: KEY_AD_CONSENT_AVAILABLE,
        // Loads the ad operations only when the row is pressed, then dispatches the operation that
        // `resetAdConsent` makes. Importing them at the top would load them together with this
        // list.
        run: () => async dispatch => dispatch((await import('~/ads/operations')).resetAdConsent()),
      },
      dialog('heart', 'settings_legal_credits', MODAL_CREDITS),
    ],
  },
]

/**
 * Drops groups without entries, which happens to the summaries when there are none. `when` is not
 * considered here: a group whose rows are all hidden would still show its heading, so every fixed
 * group keeps at least one entry without a condition.
 */
export const offeredGroups = (summaries: readonly WrappedData[]) =>
  groupsWith(summaries).filter(({entries}) => entries.length)

/** Two columns of about the same length; a folded group counts as one row. */
export function inColumns(all: readonly Group[]): readonly (readonly Group[])[] {
  // The extra row of an open group is its heading. Rows hidden by `when` are counted too, since
  // the store is not consulted here.
  const rows = ({entries, isFolded}: Group) => (isFolded ? 1 : entries.length + 1)
  const total = all.reduce((sum, group) => sum + rows(group), 0)
  let above = 0
  // Finds the first group at which the running sum reaches half the total, and cuts after it. With
  // summaries present the groups count 3, 7, 4, 1, 1, 4, 8, 1 and 1, in total 30; the sums run 3,
  // 10, 14, 15, and 15 * 2 reaches 30, so four groups go left and five right, 15 rows each. The
  // predicate changes `above` and relies on `findIndex` going in order and stopping at the first
  // hit. An empty list gives -1 + 1 = 0 and two empty columns.
  const half = all.findIndex(group => (above += rows(group)) * 2 >= total) + 1
  return [all.slice(0, half), all.slice(half)]
}
