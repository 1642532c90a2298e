/*
 * Sets up states of the clan chat and the announcements for a gallery, one row of ordered steps
 * for each. A row starts with a world and a loaded clan, then opens a screen or dialog and brings
 * it into the state that its label names.
 */
import {showModal} from '~/base/modals'
import {SCREEN_CLAN_CHAT, SCREEN_HOME} from '~/base/screenIds'
import {MODAL_CLAN_ANNOUNCEMENTS} from '~/clans/dialogIds'
import {addChatMessageForClan} from '~/clans/operations/chat'
import {getOwnClan} from '~/clans/operations/ownClan'
import {openFriendsDrawer} from '~/friends/operations/drawer'
import {CLAN_CHAT} from '~/friends/state/drawer'
import {answer, press, push, row, run, see, step, type, world} from '~/gallery/steps'

/**
 * Comes before the chat opens, which without a clan id would show its fallback.
 */
const clanLoaded = step(({dispatch}) => dispatch(getOwnClan()))
const member = [world('/clan', {as: 'member'}), clanLoaded]
const leader = [world('/clan', {as: 'leader'}), clanLoaded]
/**
 * The composer is drawn only when there is a chat, so seeing its placeholder means that the lines
 * have loaded.
 */
const chat = [push(SCREEN_CLAN_CHAT), see('chat_type_message')]
/**
 * Sends through the store, without typing into the composer.
 */
const say = (text: string) => step(({dispatch}) => dispatch(addChatMessageForClan(text)))
const announcements = run(showModal(MODAL_CLAN_ANNOUNCEMENTS))

/**
 * Order matters within a row: a prepared answer stands before the step that sends the request, as
 * with the failing message. Eleven times a text with a line break gives twelve lines, the last one
 * empty.
 */
export const rows = [
  row(
    SCREEN_CLAN_CHAT,
    'lively',
    ...member,
    say('Thank you for having me.'),
    say('A note for @Maren: bring cake.'),
    push(SCREEN_CLAN_CHAT),
  ),
  row(SCREEN_CLAN_CHAT, 'empty', ...member, answer('/core/clans/chat/v2', {body: []}), push(SCREEN_CLAN_CHAT)),
  row(SCREEN_CLAN_CHAT, 'pinned', ...leader, ...chat, press('clan_chat_pinned_messages')),
  row(SCREEN_CLAN_CHAT, 'members toggled', ...member, ...chat, press('clan_members')),
  row(
    SCREEN_CLAN_CHAT,
    'a message that was not sent',
    ...member,
    ...chat,
    answer('/core/clans/chat', {method: 'POST', status: 500}),
    say('Supper at eight?'),
    press('common_ok'),
  ),
  row(SCREEN_HOME, 'clan chat beside the friends', ...member, run(openFriendsDrawer(CLAN_CHAT))),
  row(MODAL_CLAN_ANNOUNCEMENTS, 'member', ...member, announcements),
  row(
    MODAL_CLAN_ANNOUNCEMENTS,
    'selected',
    ...leader,
    announcements,
    press('Welcome! Say hello in the chat, and vote on the next quest.'),
  ),
  row(
    MODAL_CLAN_ANNOUNCEMENTS,
    'too many lines',
    ...leader,
    announcements,
    press('clan_announcement_write'),
    type('clan_announcement_placeholder', 'Howl!\n'.repeat(11)),
  ),
]
