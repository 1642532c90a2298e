/*
 * Gives testChanges a table of clan changes, one row for each thing a player can do to a clan. In
 * a row, prepare sets up the server's world and usually loads it into the store, change makes the
 * operation or opens the modal whose button press then sets it off, and request names the call it
 * leads to. The load of a row reads the same data from the server again, and shows picks the part
 * of the state that the change is about. Whatever prepare does to the world has to come before its
 * load, since the store knows only what was read.
 */
import {vi} from 'vitest'
import {NavigationService} from '~/base/navigation'
import type {Operation, RootState} from '~/base/store'
import {showModal} from '~/base/modals'
import {strings} from '~/base/texts/strings'
import {getOwnPlayerBot, resetApiToken} from '~/clans/bots/operations'
import {KEY_OWN_PLAYER_BOT} from '~/clans/bots/state'
import {deleteAnnouncement, getClanAnnouncements, postAnnouncement} from '~/clans/operations/announcements'
import {
  addChatMessageForClan,
  deleteChatMessageForClan,
  getClanChatLatestMessages,
  pinChatMessageForClan,
} from '~/clans/operations/chat'
import {claimClanIcon, createClan, getOwnClanIcons} from '~/clans/operations/edit'
import {acceptClanJoinRequest, changeLeader} from '~/clans/operations/members'
import {
  acceptClanInvitation,
  declineInvitation,
  getOwnClanOrOpenRequests,
  leaveClan,
} from '~/clans/operations/membership'
import {
  cancelActiveQuest,
  claimClanQuest,
  claimClanQuestTime,
  shuffleQuests,
  skipClanQuestWaitingTime,
  voteClanQuest,
} from '~/clans/operations/quests'
import {getClanForDetailsModal} from '~/clans/operations/search'
import {
  MODAL_CLAN_DETAILS,
  MODAL_CLAN_MEMBER_KICK_REASON,
  MODAL_EDIT_MEMBER_FLAIR,
  MODAL_INVITE_OR_JOIN_CLAN,
} from '~/clans/dialogIds'
import {donateGoldToClan} from '~/clans/operations/treasury'
import {Clan} from '~/clans/records/clan'
import {ICON_GROUPS} from '~/clans/records/icons'
import {KEY_ACTIVE_CLAN_QUEST} from '~/clans/state/activeQuest'
import {KEY_CLAN_ANNOUNCEMENTS, KEY_CLAN_CHAT, shownClanChat} from '~/clans/state/chat'
import {KEY_OPEN_CLAN_REQUESTS, KEY_OWN_CLAN, KEY_OWNED_CLAN_ICONS, ownClanRank} from '~/clans/state/clan'
import {KEY_AVAILABLE_CLAN_QUESTS} from '~/clans/state/quests'
import {KEY_CLAN_FOR_DETAILS} from '~/clans/state/search'
import {getAndSetPlayer} from '~/core/operations/player'
import {loadInventory} from '~/inventory/operations/inventory'
import {ownedGold} from '~/inventory/state/inventory'
import {READY_PLAYER} from '../../../server/auth/accounts.ts'
import {createBot} from '../../../server/clans/botRoutes.ts'
import {placeInClan, type Placement} from '../../../server/clans/control.ts'
import {placeOnQuest, type QuestMoment} from '../../../server/clans/questControl.ts'
import {belongings} from '../../../server/core/belongings.ts'
import {testChanges, type ChangeRow} from '../../../tests/changes'
import type {Hub} from '../../../tests/visitHub'

const GUEST = 'resident-13'
/** Their leader is nobody who answers by himself. */
const LAMP = 'clan-1'
/**
 * An icon from the first group that costs gold, so that claiming it also changes the clan's
 * treasury.
 */
const ICON = ICON_GROUPS.find(({goldPrice}) => goldPrice > 0)!.icons[0]!

/**
 * Runs in three steps: player and inventory, then the clan or the open requests, then what belongs
 * to the clan. The clan is awaited first, so that icons, chat and announcements are asked for when
 * the store already knows which clan is the own one.
 */
const load: Operation<Promise<unknown>> = async dispatch => {
  await Promise.all([dispatch(getAndSetPlayer(true)), dispatch(loadInventory())])
  await dispatch(getOwnClanOrOpenRequests())
  const loads = [getOwnClanIcons(), getClanChatLatestMessages(), getClanAnnouncements()]
  return Promise.all(loads.map(each => dispatch(each)))
}
/**
 * Makes the prepare function of a row: it seats the player in a clan on the server, fills the
 * treasury, starts a quest if one is given, and only then loads.
 */
const place =
  (placement: Placement, quest?: QuestMoment): ChangeRow['prepare'] =>
  hub => {
    // The placement is spread last, so a row that sets chatLines itself overrides the 2.
    const clan = placeInClan(hub.world, {chatLines: 2, ...placement})
    // Written to the server's clan before the load, so the store starts out with 1,000,000 gold
    // and 10,000 gems.
    Object.assign(clan, {xp: 1e9, gold: 1e6, gems: 1e4})
    if (quest) placeOnQuest(hub.world, quest)
    return hub.dispatch(load)
  }

/**
 * Rank, requests and gold together tell joining, asking, founding and leaving apart. Missing
 * requests become an empty list, so "none stored" and "none open" count as the same.
 */
const membership = (state: RootState) => [
  ownClanRank(state),
  KEY_OPEN_CLAN_REQUESTS(state)?.map(({clan}) => clan.id) ?? [],
  ownedGold(state),
]
/**
 * False both for a guest who is unknown to the clan and for one whose request is still open; only
 * acceptance turns it true.
 */
const guest = (state: RootState) => [!!KEY_OWN_CLAN(state)?.member(GUEST)?.hasAccepted()]
/**
 * Treasury, first offered quest, running quest and its end in one list, so one selector serves
 * swapping, claiming, skipping, extending and cancelling. Without a clan or a running quest the
 * entries are undefined.
 */
const quests = (state: RootState) => {
  const {gold, gems} = KEY_OWN_CLAN(state)?.clan ?? {}
  const {quest, tierEndTime} = KEY_ACTIVE_CLAN_QUEST(state) ?? {}
  return [gold, gems, KEY_AVAILABLE_CLAN_QUESTS(state)?.quests[0]?.id, quest?.id, tierEndTime]
}
/**
 * Leaves out date and delivery, so the mark on a message being sent makes no difference here.
 */
const lines = (state: RootState) => shownClanChat(state)?.map(({msg, isPinned}) => [msg, isPinned])
const announcements = (state: RootState) => KEY_CLAN_ANNOUNCEMENTS(state)?.map(({content}) => content)

/**
 * Needs a loaded clan with at least one accepted member besides the leader, and therefore may be
 * called only after prepare.
 */
const firstMember = (read: Hub['read']) => read(KEY_OWN_CLAN)!.acceptedMemberAndNotLeader[0]!.playerId
const asLeader = {prepare: place({as: 'leader'}), load}
/**
 * Brings its own shows, unlike asLeader, so the quest rows need only name the change and the
 * request.
 */
const onQuest = (quest: QuestMoment) => ({prepare: place({as: 'leader'}, quest), load, shows: quests})
testChanges({
  'a new token for the own bot': {
    // The bot has to exist on the server before the store asks for it, or there would be no token
    // to compare.
    prepare(hub) {
      createBot(hub.world, READY_PLAYER.id)
      return hub.dispatch(getOwnPlayerBot())
    },
    change: resetApiToken,
    request: 'POST /core/playerBots/resetApiToken',
    load: getOwnPlayerBot(),
    shows: state => KEY_OWN_PLAYER_BOT(state)?.apiToken,
  },
  'founding a clan': {
    prepare(hub) {
      // Founding a clan is paid for from this purse, which is filled before the load so that the
      // inventory in the store has the money too.
      belongings(hub.world, READY_PLAYER.id).silverCount = 5000
      return hub.dispatch(load)
    },
    change: () => createClan(Clan.createNew().copy({name: 'Bell and Book', tag: 'BELL'})),
    request: 'POST /core/clans',
    load,
    shows: membership,
  },
  'joining a clan': {
    // The modal is opened without arguments, so the clan it is to show must be in the store
    // beforehand.
    prepare: ({dispatch}) => dispatch(getClanForDetailsModal('clan-3')),
    change: () => showModal(MODAL_CLAN_DETAILS),
    press: strings.clan_join,
    request: 'POST /core/clans/byId/clan-3/join',
    load,
    shows: membership,
  },
  'asking to join': {
    prepare: ({dispatch}) => dispatch(getClanForDetailsModal(LAMP)),
    // The path is the same as for joining, but this clan leaves the request open. The details are
    // read when the change runs, after prepare has stored them.
    change: ({read}) =>
      showModal(MODAL_INVITE_OR_JOIN_CLAN, {
        playerId: READY_PLAYER.id,
        clanWithDetails: read(KEY_CLAN_FOR_DETAILS)!,
        requestToJoin: true,
      }),
    press: strings.clan_ask_to_join,
    request: `POST /core/clans/byId/${LAMP}/join`,
    load,
    shows: membership,
  },
  'accepting an invitation': {
    prepare: place({as: 'invited'}),
    change: () => acceptClanInvitation(LAMP),
    request: `POST /core/clans/byId/${LAMP}/accept`,
    load,
    shows: membership,
  },
  'declining an invitation': {
    prepare: place({as: 'invited'}),
    // Declining goes to the same path as leaving; only the player's standing in the clan differs.
    change: () => declineInvitation(LAMP),
    request: `POST /core/clans/byId/${LAMP}/leave`,
    load,
    shows: membership,
  },
  'leaving a clan': {
    prepare(hub) {
      // Leaving navigates, and this row opens no screens. The replaced reset resolves at once
      // instead.
      vi.spyOn(NavigationService, 'reset').mockResolvedValue()
      return place({})!(hub)
    },
    change: () => leaveClan(LAMP),
    request: `POST /core/clans/byId/${LAMP}/leave`,
    load,
    shows: membership,
  },
  'accepting a request to join': {
    prepare(hub) {
      // Comes before the leader's prepare, because that one ends with the load; a guest placed
      // later would be missing from the store.
      placeInClan(hub.world, {playerId: GUEST, as: 'requested'})
      return asLeader.prepare!(hub)
    },
    change: () => acceptClanJoinRequest(GUEST),
    request: `POST /core/clans/members/${GUEST}/accept`,
    load,
    shows: guest,
  },
  'a flair': {
    ...asLeader,
    // The modal starts out with the new flair filled in, so pressing save is enough.
    change: ({read}) => showModal(MODAL_EDIT_MEMBER_FLAIR, {clanMemberId: firstMember(read), flair: 'Baker'}),
    press: strings.common_save,
    request: 'POST /core/clans/setMemberFlair',
    shows: state => KEY_OWN_CLAN(state)?.members.map(({flair}) => flair),
  },
  'removing a member': {
    ...asLeader,
    // The member is picked from the loaded clan, so the request below has {id} where other rows
    // can write the id out.
    change: ({read}) => showModal(MODAL_CLAN_MEMBER_KICK_REASON, {playerId: firstMember(read)}),
    press: strings.common_kick,
    request: 'POST /core/clans/members/{id}/remove',
    // Sorted, so that only who is a member counts and not the order. The map has made a new array,
    // so the sort leaves the state alone.
    shows: state =>
      KEY_OWN_CLAN(state)
        ?.members.map(({playerId}) => playerId)
        .sort(),
  },
  'giving away the lead': {
    ...asLeader,
    change: ({read}) => changeLeader(firstMember(read)),
    request: 'POST /core/clans/changeLeader',
    shows: ownClanRank,
  },
  'an icon': {
    ...asLeader,
    change: () => claimClanIcon(ICON),
    request: 'POST /core/clans/icons',
    // The icon is paid for by the clan, and quests is reused here because it begins with the
    // treasury's gold and gems.
    shows: state => [KEY_OWNED_CLAN_ICONS(state), quests(state)],
  },
  'a donation': {
    ...asLeader,
    change: () => donateGoldToClan(100, ''),
    request: 'POST /core/clans/gold/donate2',
    // Both ends of the transfer: the player's gold falls by 100 while the clan's goes from
    // 1,000,000 to 1,000,100.
    shows: state => [ownedGold(state), quests(state)],
  },
  'swapping the quests': {
    ...asLeader,
    change: shuffleQuests,
    request: 'POST /core/clanQuests/shuffle',
    shows: quests,
  },
  'a vote': {
    ...asLeader,
    change: hub => voteClanQuest(hub.read(KEY_AVAILABLE_CLAN_QUESTS)!.quests[0]!),
    request: 'POST /core/clanQuests/vote',
    shows: state => KEY_AVAILABLE_CLAN_QUESTS(state)!.questsVotes,
  },
  'a quest': {
    ...asLeader,
    change: hub => claimClanQuest(hub.read(KEY_AVAILABLE_CLAN_QUESTS)!.quests[0]!.id),
    request: 'POST /core/clanQuests/claim',
    shows: quests,
  },
  'skipping the wait': {
    ...onQuest({tier: 1}),
    change: skipClanQuestWaitingTime,
    request: 'POST /core/clanQuests/skipWaitingTime',
  },
  'extra time': {
    ...onQuest({tier: 1, xpNeeded: 50}),
    change: claimClanQuestTime,
    request: 'POST /core/clanQuests/claimTime',
  },
  'cancelling a quest': {
    ...onQuest({tier: 1}),
    // Wrapped in a function, since change is called with the hub, which would otherwise arrive as
    // the operation's argument.
    change: () => cancelActiveQuest(),
    request: 'DELETE /core/clanQuests/active',
  },
  'a message': {
    ...asLeader,
    // The message appears before the request is answered. This row alone sets isSilent, matching
    // the isSilent that addChatMessageForClan gives to carryOut.
    change: () => addChatMessageForClan('Supper at eight'),
    request: 'POST /core/clans/chat',
    shows: lines,
    pressedOnce: true,
    isSilent: true,
  },
  'deleting a message': {
    ...asLeader,
    // The chat is held newest first, so at(-1) is the oldest line. It came from the server and has
    // no delivery mark; a marked one would be removed without any request.
    change: hub => deleteChatMessageForClan(hub.read(KEY_CLAN_CHAT)!.at(-1)!),
    request: 'DELETE /core/clans/chat',
    shows: lines,
  },
  'a pin': {
    ...asLeader,
    // Pinning is a toggle: the operation takes the opposite of the line's isPinned, so the outcome
    // depends on the line read here.
    change: hub => pinChatMessageForClan(hub.read(KEY_CLAN_CHAT)!.at(-1)!),
    request: 'POST /core/clans/chat/pin',
    shows: lines,
  },
  'an announcement': {
    ...asLeader,
    change: () => postAnnouncement('Feast on Friday'),
    request: 'POST /core/clans/announcements',
    shows: announcements,
  },
  'an announcement that is taken down': {
    ...asLeader,
    // Relies on the placed clan having an announcement already, as nothing in this row posts one.
    change: hub => deleteAnnouncement(hub.read(KEY_CLAN_ANNOUNCEMENTS)![0]!.id),
    request: 'DELETE /core/clans/announcements',
    shows: announcements,
  },
})
