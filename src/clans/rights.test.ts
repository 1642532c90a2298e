/*
 * Checks clan rights from two sides for four ranks: what the server world accepts, and which
 * actions the client offers. Tables pair each request with the ranks allowed to send it, and the
 * first test sends them all and compares the outcomes. The others check who can leave, and count
 * the actions on the page and on the member rows.
 */
import {describe, expect, test} from 'vitest'
import type {ServerError} from '~/base/http/requests'
import {clanApi} from '~/clans/api'
import {botApi} from '~/clans/bots/api'
import {offeredActions} from '~/clans/details/actions'
import {memberActions} from '~/clans/details/memberActions'
import {Clan} from '~/clans/records/clan'
import {iconOf} from '~/clans/records/icons'
import type {ClanRank} from '~/clans/records/rights'
import {ownClanRank} from '~/clans/state/clan'
import {READY_PLAYER} from '../../server/auth/accounts.ts'
import type {Clan as WorldClan} from '../../server/clans/clan.ts'
import {placeInClan} from '../../server/clans/control.ts'
import {visitClan} from '../../tests/visitClan'
import {visitWorld} from '../../tests/visitWorld'

const CO_LEADER = 'resident-1'
const MEMBER = 'resident-5'
const STRANGER = 'resident-13'
/**
 * Looks for the first open request at the moment of the call. Once one is accepted it no longer
 * matches, so "decline a request" finds the next one; a clan needs at least two for leaders to get
 * through the table.
 */
const asking = (clan: WorldClan) => [...clan.entries.values()].find(({status}) => status === 'JOIN_REQUESTED')!.playerId
/**
 * Messages are addressed by their date. This one was written by `resident-1`, so it is another's
 * message for whichever rank the test player holds.
 */
const othersLine = (clan: WorldClan) => clan.chat.find(({playerId}) => playerId === CO_LEADER)!.date

/**
 * A visitor is in none of these lists, so each request must be refused to them. An empty list, as
 * for kicking the leader, means that nobody may do it.
 */
const LEADER: ClanRank[] = ['leader']
const LEADERS: ClanRank[] = ['leader', 'coLeader']
const MEMBERS: ClanRank[] = ['leader', 'coLeader', 'member']

/** In an order in which each still has something to act on. */
const REQUESTS: readonly [name: string, allowed: ClanRank[], send: (clan: WorldClan) => Promise<unknown>][] = [
  ['read the chat', MEMBERS, () => clanApi.getClanChat({emojisById: undefined})],
  ['read the log', MEMBERS, clanApi.getClanLog],
  ['read the blacklist', MEMBERS, clanApi.getClanBlacklist],
  ['read the ledger', MEMBERS, () => clanApi.getClanGoldTransactions({page: 0})],
  ['read the figures', MEMBERS, () => clanApi.getXpDays({days: 7})],
  ['chat', MEMBERS, () => clanApi.addChatMessageForClan({msg: 'Evening', date: ''})],
  ['donate', MEMBERS, () => clanApi.donateGoldToClan({gold: 1, comment: ''})],
  ['leave the quests', MEMBERS, () => clanApi.participateInClanQuestsChanged({participate: false})],
  ['read older ledger pages', LEADERS, () => clanApi.getClanGoldTransactions({page: 1})],
  ['invite', LEADERS, () => clanApi.invitePlayerToJoinClan({playerId: STRANGER, message: ''})],
  ['accept a request', LEADERS, clan => clanApi.acceptClanJoinRequest({playerId: asking(clan)})],
  ['decline a request', LEADERS, clan => clanApi.removeClanMember({playerId: asking(clan), reason: ''})],
  ['add to the blacklist', LEADERS, () => clanApi.addToClanBlacklist({playerId: STRANGER})],
  ['take off the blacklist', LEADERS, () => clanApi.removeFromClanBlacklist({playerId: STRANGER})],
  ['pin', LEADERS, clan => clanApi.pinChatMessageForClan({date: othersLine(clan)})],
  ['announce', LEADERS, () => clanApi.postClanAnnouncement({announcement: 'Hear ye'})],
  [
    'edit an announcement',
    LEADERS,
    clan => clanApi.editAnnouncement({announcementId: clan.announcements[0]!.id, announcement: 'No'}),
  ],
  ['delete an announcement', LEADERS, clan => clanApi.deleteAnnouncement({id: clan.announcements[0]!.id})],
  ['set a flair', LEADERS, () => clanApi.setFlairForPlayer({playerId: MEMBER, flair: 'Owl'})],
  [
    'take a member off the quests',
    LEADERS,
    () => clanApi.changeParticipateInQuests({playerId: MEMBER, participateInClanQuests: false}),
  ],
  ['put all on the quests', LEADERS, () => clanApi.leaderChangeQuestParticipationForAll({participate: true})],
  ['kick a member', LEADERS, () => clanApi.removeClanMember({playerId: MEMBER, reason: ''})],
  ["delete another's message", LEADER, clan => clanApi.deleteChatMessageForClan({date: othersLine(clan)})],
  ['promote', LEADER, () => clanApi.changeCoLeader({coLeaderId: 'resident-2', coLeader: true})],
  ['kick a co-leader', LEADER, () => clanApi.removeClanMember({playerId: CO_LEADER, reason: ''})],
  ['kick the leader', [], clan => clanApi.removeClanMember({playerId: clan.leaderId, reason: ''})],
  ['edit', LEADER, clan => clanApi.updateClan(new Clan(clan.settings).asClanNewOrUpdateRequest())],
  ['buy an icon', LEADER, () => clanApi.claimClanIcon({icon: iconOf('frog')})],
  ['manage botApi', LEADER, botApi.getClanBots],
  ['step down', ['coLeader'], clanApi.resignAsCoLeader],
]
/** Each ends the rank, so it needs a world of its own. */
const LAST_REQUESTS: typeof REQUESTS = [
  ['hand over the lead', LEADER, () => clanApi.changeLeader({playerId: 'resident-2'})],
  ['delete the clan', LEADER, clanApi.deleteClan],
]

/**
 * Turns a refusal into a plain value, so that one rejected request does not end the loop and the
 * outcomes can be compared together.
 */
const outcomeOf = (request: Promise<unknown>) =>
  request.then(
    () => 'done',
    (error: ServerError) => error.code,
  )

describe.each(['leader', 'coLeader', 'member', 'visitor'] as const)('a %s', rank => {
  // The visitor holds an open invitation, which must not give any rights of a member.
  const as = rank === 'visitor' ? 'invited' : rank

  test('is refused by the world whatever the rank may not do', async () => {
    // Makes three rounds per rank: one for the whole of `REQUESTS`, and one for each of the two
    // that end the rank.
    for (const requests of [REQUESTS, ...LAST_REQUESTS.map(request => [request])]) {
      const clan = placeInClan(visitWorld().world, {as})
      const outcomes: Record<string, unknown> = {}
      // Sent one after another, because requests change the clan that later ones work on:
      // `resident-5` gets a flair and leaves the quests before being kicked. Names must be unique,
      // or a later outcome would overwrite an earlier one.
      for (const [name, , send] of requests) outcomes[name] = await outcomeOf(send(clan))
      // For "pin" a co-leader must get 'done' and a member 403. Any other code fails too, so a
      // request that found nothing to act on does not pass as a refusal.
      expect(outcomes).toEqual(
        Object.fromEntries(requests.map(([name, allowed]) => [name, allowed.includes(rank) ? 'done' : 403])),
      )
    }
  })

  test('can leave, unless they lead', async () => {
    const clan = placeInClan(visitWorld().world, {as})
    // The outcome is dropped on purpose: the leader's request may be rejected, and what counts is
    // whether the entry is still there. For the visitor the same call turns the invitation down.
    await outcomeOf(clanApi.declineInvitationOrLeave({clanId: clan.id}))
    expect(clan.entries.has(READY_PLAYER.id)).toBe(rank === 'leader')
  })

  test('is offered only what the rank may do', async () => {
    const hub = await visitClan({as})
    const details = await clanApi.getClanById({clanId: hub.clan.id})
    // Counts as no actions when the details hold no such member, which can happen for a rank that
    // is not shown all entries.
    const onRow = (playerId: string) => {
      const member = details.member(playerId)
      return member ? memberActions(member, details, hub.read(ownClanRank), true) : []
    }
    const everyday = ['chat', 'vote', 'donate', 'read']
    // `page` names the rights offered on the clan page; the other fields are numbers of actions on
    // a row. A co-leader, for instance, gets three on a plain member, two on a co-leader and none
    // on the leader.
    const expected = {
      leader: {page: [...everyday, 'invite', 'edit', 'changeLeader'], request: 2, member: 4, coLeader: 4, leader: 2},
      coLeader: {
        page: [...everyday, 'invite', 'resignAsCoLeader', 'leave'],
        request: 2,
        member: 3,
        coLeader: 2,
        leader: 0,
      },
      member: {page: [...everyday, 'leave'], request: 0, member: 0, coLeader: 0, leader: 0},
      visitor: {page: [], request: 0, member: 0, coLeader: 0, leader: 0},
    }[rank]
    const page = hub.read(offeredActions(true)).map(({right}) => right)
    // `manageBots` is ignored for the leader, whether offered or not, but kept for the other
    // ranks, where it would make the comparison fail. Sets are compared, so order and repeats on
    // the page do not matter.
    expect({
      page: new Set(page.filter(right => right !== 'manageBots' || rank !== 'leader')),
      request: onRow(asking(hub.clan)).length,
      member: onRow(MEMBER).length,
      coLeader: onRow(CO_LEADER).length,
      leader: onRow(hub.clan.leaderId).length,
    }).toEqual({...expected, page: new Set(expected.page)})
  })
})
