/** The buttons of the own clan's page. Each is offered to the ranks that have its right. */
import {type ModalId, hideAllModals, showAlert, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {
  SCREEN_CLAN_CHAT,
  SCREEN_CLAN_MEMBER_DETAILS,
  SCREEN_CLAN_SEARCH_PLAYER,
  type AnyScreenId,
} from '~/base/screenIds'
import type {Operation, Query, RootState} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {playerBotsEnabled} from '~/clans/bots/state'
import * as ids from '~/clans/dialogIds'
import {setClanToEdit} from '~/clans/operations/edit'
import {resignAsCoLeader} from '~/clans/operations/members'
import {leaveClan} from '~/clans/operations/membership'
import type {ClanWithDetails} from '~/clans/records/clan'
import type {ClanAction} from '~/clans/records/rights'
import {KEY_CLAN_CHAT_HAS_NEW_MESSAGES, hasNewClanAnnouncement} from '~/clans/state/chat'
import {mayInClan, KEY_OWN_CLAN} from '~/clans/state/clan'
import {openFriendsDrawer} from '~/friends/operations/drawer'
import {CLAN_CHAT} from '~/friends/state/drawer'
import {isLargeWindow} from '~/platform/checks'
import {MODAL_SETTINGS} from '~/settings/dialogIds'
import {featureFlag} from '~/settings/featureFlags/state'
import type {GlyphName} from '~assets/out/glyphs'
import type {PictureName} from '~assets/out/pictures'

/**
 * Describes one entry of the page as data. Whether it is offered depends on right, when and
 * needsEditing together; how it is drawn depends on look alone.
 */
export interface PageAction {
  readonly title: TextKey
  /**
   * Checked against the viewer's rights in the own clan. The 'leave' right also marks the button
   * as dangerous on the page.
   */
  readonly right: ClanAction
  /** What a clan does every day has a picture; the rest has a glyph. */
  readonly look: {readonly picture: PictureName} | {readonly glyph: GlyphName}
  /**
   * Gets the clan details as they stood when the page was last drawn.
   */
  readonly run: (own: ClanWithDetails) => Operation<unknown>
  /**
   * A further condition on the state; leaving it out means that the action is not restricted.
   */
  readonly when?: Query<boolean>
  /** Only on the clans screen, not in the details dialog. */
  readonly needsEditing?: boolean
  /**
   * Read by the picture tiles only, so it has no effect on an action with a glyph.
   */
  readonly hasNews?: Query<boolean>
}

/**
 * Gives an object to be spread into an entry, for dialogs that need no props and no clan.
 */
const opens = (id: ModalId<any>) => ({run: () => showModal(id, {})})

/**
 * Dialogs are closed first, as the page may itself be shown in one that would otherwise stay over
 * the new screen.
 */
const pushScreen =
  (id: AnyScreenId): Operation<unknown> =>
  dispatch => {
    dispatch(hideAllModals())
    return NavigationService.push(id, undefined)
  }

/**
 * Large windows show the chat in the friends drawer, small ones on a screen of its own.
 */
const openChat = (): Operation<unknown> => dispatch => {
  // Pushed only when the chat is not already in front, which avoids a second copy of the screen.
  // Closing the dialogs is left to pushScreen in this case.
  if (!isLargeWindow() && !NavigationService.isClanChatInForeground()) return dispatch(pushScreen(SCREEN_CLAN_CHAT))
  dispatch(hideAllModals())
  // On a small window this point is reached only with the chat in front, so closing the dialogs
  // has already uncovered it.
  return isLargeWindow() ? dispatch(openFriendsDrawer(CLAN_CHAT)) : undefined
}

/**
 * Names the clan in the question, and nothing is changed until the positive button is pressed.
 */
const confirmLeaving =
  ({clan}: ClanWithDetails): Operation =>
  dispatch => {
    dispatch(
      showAlert({
        title: strings.clan_leave,
        msg: strings.formatString(strings.clan_leave_msg, clan.name),
        negativeBtnText: strings.common_cancel,
        positiveBtnText: strings.clan_leave,
        handlePositive: () => dispatch(leaveClan(clan.id!)),
      }),
    )
  }

/**
 * The message joins two texts with a blank line between them. As with leaving, the operation runs
 * only after the answer.
 */
const confirmResigning = (): Operation => dispatch => {
  dispatch(
    showAlert({
      title: strings.resign_as_co_leader,
      msg: `${strings.resign_as_co_leader_info}\n\n${strings.resign_as_co_leader_status}`,
      negativeBtnText: strings.common_cancel,
      positiveBtnText: strings.resign_as_co_leader,
      handlePositive: () => dispatch(resignAsCoLeader()),
    }),
  )
}

/**
 * The order here is the order on the page, within the tiles and within the buttons. An entry with
 * a picture becomes a tile wherever it stands in the list.
 */
const ACTIONS: readonly PageAction[] = [
  {
    title: 'common_chat',
    right: 'chat',
    look: {picture: 'clan_chat_icon_dashboard'},
    run: openChat,
    hasNews: KEY_CLAN_CHAT_HAS_NEW_MESSAGES,
  },
  {
    title: 'common_quests',
    right: 'vote',
    look: {picture: 'clan_quest_icon_dashboard'},
    ...opens(ids.MODAL_AVAILABLE_CLAN_QUESTS),
  },
  {title: 'common_donate', right: 'donate', look: {picture: 'clan_donate_icon'}, ...opens(ids.MODAL_CLAN_DONATE)},
  {
    title: 'clan_announcements',
    right: 'read',
    look: {picture: 'clan_announcement_icon_dashboard'},
    ...opens(ids.MODAL_CLAN_ANNOUNCEMENTS),
    when: featureFlag('season31ClanChangesEnabled'),
    hasNews: hasNewClanAnnouncement,
  },

  {
    title: 'common_invite',
    right: 'invite',
    look: {glyph: 'user-plus'},
    run: () => pushScreen(SCREEN_CLAN_SEARCH_PLAYER),
    // Hidden only when the clan is known to be full. With no clan loaded the lookup is undefined
    // and its negation true, so the right alone decides.
    when: state => !KEY_OWN_CLAN(state)?.clanIsFull,
  },
  {
    title: 'common_member',
    right: 'read',
    look: {glyph: 'users'},
    // The window is measured on each press, so resizing it between two taps can lead from the
    // dialog to the screen.
    run: () => (isLargeWindow() ? pushScreen(SCREEN_CLAN_MEMBER_DETAILS) : showModal(ids.MODAL_CLAN_MEMBER_DETAILS)),
  },
  {title: 'common_ledger', right: 'read', look: {glyph: 'coins'}, ...opens(ids.MODAL_CLAN_GOLD_TRANSACTIONS)},
  {title: 'common_log', right: 'read', look: {glyph: 'scroll'}, ...opens(ids.MODAL_CLAN_LOG)},
  {title: 'common_blacklist', right: 'read', look: {glyph: 'ban'}, ...opens(ids.MODAL_CLAN_BLACKLIST)},
  {
    title: 'common_settings',
    right: 'read',
    look: {glyph: 'gear'},
    // Opens the general settings dialog narrowed to its clan part.
    run: () => showModal(MODAL_SETTINGS, {showOnlyClan: true, negativeBtnText: strings.common_ok}),
  },
  {
    title: 'clan_edit_clan',
    right: 'edit',
    look: {glyph: 'pen'},
    needsEditing: true,
    // Takes the clan out of the details and stores it as the one to edit; no dialog or screen is
    // opened here.
    run:
      ({clan}) =>
      dispatch =>
        dispatch(setClanToEdit(clan)),
  },
  {
    title: 'common_bots',
    right: 'manageBots',
    look: {glyph: 'robot'},
    needsEditing: true,
    ...opens(ids.MODAL_CLAN_PLAYER_BOTS),
    when: playerBotsEnabled,
  },
  {
    title: 'clan_change_clan_leader',
    right: 'changeLeader',
    look: {glyph: 'crown'},
    needsEditing: true,
    ...opens(ids.MODAL_CLAN_RESIGN_LEADER),
  },
  {title: 'resign_as_co_leader', right: 'resignAsCoLeader', look: {glyph: 'user-minus'}, run: confirmResigning},
  {title: 'clan_leave', right: 'leave', look: {glyph: 'door-open'}, run: confirmLeaving},
]

/**
 * All three conditions must hold. In the details dialog canEditClan is false, so an entry with
 * needsEditing gives false || false and is dropped, even for a viewer who has the right. On the
 * clans screen the same entry passes this test and depends on the other two.
 */
export const offeredActions = (canEditClan: boolean) => (state: RootState) =>
  ACTIONS.filter(
    ({right, when, needsEditing}) =>
      mayInClan(right)(state) && (canEditClan || !needsEditing) && (when?.(state) ?? true),
  )
