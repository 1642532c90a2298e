/** Joining and leaving, ranks, the blacklist and the log. Residents say yes, after a moment. */
import {config} from '~/base/config'
import {flag, or, text} from '~/base/record'
import {MAX_LENGTH} from '~/clans/records/limits'
import {HIDDEN} from '~/profile/records/entries'
import {Refusal} from '../auth/refusal.ts'
import {checked, required, valueIn} from '../body.ts'
import {iso} from '../core/profile.ts'
import {signedIn} from '../core/signedIn.ts'
import {villagers} from '../core/villagers.ts'
import {push} from '../push.ts'
import type {World} from '../world.ts'
import type {Clan, Entry} from './clan.ts'
import {clans, ownClan, ownClanAndMember} from './clans.ts'
import {flagIn, textUpTo} from './fields.ts'

/**
 * Counts entries with status INVITED alone, so requests from players take no place here. With nine
 * open invitations a tenth still goes out, and with ten the next is refused.
 */
const MOST_OPEN_INVITATIONS = 10
const RESIDENT_ANSWERS_MS = 30_000
const joinMessage = or(textUpTo(MAX_LENGTH.joinMessage), '')

/** Notes the change in the log, tells the other members, and answers with the clan. */
function changed(clan: Clan, entry: Parameters<Clan['note']>[0]) {
  // Callers change the clan before they come here, because the details in the answer are built
  // from its state now. `entry.playerId` is the one who acts: they are left out of the message and
  // get the details as the answer instead.
  clan.note(entry)
  clan.tell({refreshClan: 'true'}, entry.playerId)
  return clan.details(entry.playerId)
}

/**
 * Takes `undefined` as well, so that an optional route parameter can be passed straight in. An id
 * that matches nobody ends the request with 404.
 */
function playerWithId(world: World, playerId: string | undefined) {
  const player = villagers(world).find(playerId)
  if (!player) throw new Refusal(404, 'There is no such player')
  return player
}

/**
 * The answer comes after a delay in which anything may have happened, so the entry is handed over
 * as an object and looked at again then. `byId` is the member who lets the player in, and stays
 * empty when a resident accepts an invitation.
 */
function admitLater(clan: Clan, entry: Entry, byId?: string) {
  const all = clans(clan.world)
  all.later(RESIDENT_ANSWERS_MS, () => {
    // Comparing the object, and not just asking whether there is an entry, keeps an old timer from
    // answering for a newer entry of the same player. If the clan has filled up meanwhile, nothing
    // happens and the entry stays open.
    if (clan.entries.get(entry.playerId) === entry && !clan.isFull) all.admit(clan, entry.playerId, byId)
  })
}

/**
 * Needed where an entry is made, in joining and inviting. Accepting an invitation can do without
 * it, since putting a player on the blacklist also deletes their entry.
 */
function refuseBlacklisted(clan: Clan, playerId: string) {
  if (clan.blacklist.has(playerId)) throw new Refusal(403, "The player is on the clan's blacklist")
}

/**
 * `as const` keeps the two literal types, so the names built from this still fit the log's types:
 * `true` with the prefix `PLAYER_` gives `PLAYER_QUEST_PARTICIPATION_ENABLED`.
 */
const participation = (takesPart: boolean) => `QUEST_PARTICIPATION_${takesPart ? 'ENABLED' : 'DISABLED'}` as const

/**
 * A map keeps the order of insertion, so turning it round puts the latest addition first. The
 * spread makes a copy, and the clan's own map keeps its order.
 */
const blacklistOf = (clan: Clan) =>
  [...clan.blacklist].reverse().map(([playerId, time]) => {
    const {username, level: realLevel, visibilityLevel, profileIconInfo} = playerWithId(clan.world, playerId).profile
    // A level that its owner does not show to the public is hidden here too, even from the clan's
    // leaders.
    const level = visibilityLevel === 'PUBLIC' ? realLevel : HIDDEN
    return {playerId, username, level, profileIconInfo, creationTime: iso(time)}
  })

/**
 * Checks no rights: the caller must have made sure that `byId` may remove this member. The player
 * is taken out first and so needs a notification of their own, while `changed` deals with those
 * who remain.
 */
export function kick(clan: Clan, byId: string, playerId: string, reason: string) {
  clan.remove(playerId)
  const body = reason ? `You were removed from the clan: ${reason}` : 'You were removed from the clan.'
  clan.notify(playerId, 'Actions', {refreshClan: 'true'}, body)
  return changed(clan, {type: 'PLAYER_KICKED', playerId: byId, targetPlayerId: playerId, comment: reason})
}

/**
 * `entries` holds more than members: invited players and those who have asked are in it too, and
 * rank as visitors. That is how the open requests are found, each clan being shown with just the
 * player's own entry.
 */
export const memberRoutes = signedIn('/core', {
  GET: {
    '/clans/openRequests': ({id}, {world}) =>
      clans(world)
        .all.filter(clan => clan.entries.has(id) && clan.rankOf(id) === 'visitor')
        .map(clan => clan.details(id, [clan.entries.get(id)!])),
    '/clans/blacklist': ({id}, {world}) => blacklistOf(ownClan(world, id, 'read')),
    '/clans/log'({id}, {world}) {
      const clan = ownClan(world, id, 'read')
      // `slice` copies the last 200 entries, so `reverse` does not touch the log itself. The names
      // are looked up on reading.
      return clan.log
        .slice(-200)
        .reverse()
        .map(({time, ...entry}) => ({
          ...entry,
          creationTime: iso(time),
          playerUsername: clan.nameOf(entry.playerId),
          targetPlayerUsername: clan.nameOf(entry.targetPlayerId),
        }))
    },
  },

  POST: {
    '/clans/byId/{clanId}/join'({id, profile}, {world, params, body}) {
      const clan = clans(world).byId(params.clanId)
      const {message} = checked(body, {message: joinMessage})
      const {joinType, minLevel} = clan.settings
      // Read once for all the checks below. It is `undefined` for a player who has no entry in
      // this clan.
      const status = clan.entries.get(id)?.status
      // The stricter of the two limits holds. A clan that asks for level 5 where the server asks
      // for 10 takes members from level 10.
      const neededLevel = Math.max(minLevel, config.minLevelForClans)
      refuseBlacklisted(clan, id)
      if (clans(world).of(id)) throw new Refusal(409, 'You are in a clan already')
      if (clan.isFull) throw new Refusal(409, 'The clan is full')
      // An invitation overrides both the closed door and the level, but not the blacklist, a full
      // clan or membership elsewhere, which are checked above.
      if (status !== 'INVITED') {
        if (joinType === 'PRIVATE') throw new Refusal(409, 'This clan takes members only by invitation')
        if (profile.level < neededLevel) throw new Refusal(409, `This clan takes members from level ${neededLevel}`)
      }
      // Somebody whose request is still open gets in here at once if the clan has become public
      // since.
      if (status === 'INVITED' || joinType === 'PUBLIC') {
        clans(world).admit(clan, id)
        return clan.details(id)
      }
      // Invited players have been let in above, so what is left here is an earlier request. A
      // second one would start another timer and another log entry.
      if (status) throw new Refusal(409, 'You have asked already')
      const entry = clan.enter(id, 'JOIN_REQUESTED', {joinMessage: message})
      // A resident leader has nobody to press the button, so the timer answers in their name.
      // Other leaders use the accept route below.
      if (villagers(world).isResident(clan.leaderId)) admitLater(clan, entry, clan.leaderId)
      return changed(clan, {type: 'JOIN_REQUEST_SENT_BY_EXTERNAL_PLAYER', playerId: id, comment: message})
    },
    '/clans/byId/{clanId}/accept'({id}, {world, params}) {
      const clan = clans(world).byId(params.clanId)
      // Also the answer for a player who was never invited, or whose own request is still open:
      // asking does not let anybody accept for the clan.
      if (clan.entries.get(id)?.status !== 'INVITED') throw new Refusal(404, 'The invitation has been withdrawn')
      clans(world).admit(clan, id)
      return clan.details(id)
    },
    '/clans/byId/{clanId}/leave'({id}, {world, params}) {
      const clan = clans(world).byId(params.clanId)
      // Has to be read before the entry is removed, as it decides both the check and the type in
      // the log.
      const status = clan.entries.get(id)?.status
      if (!status) throw new Refusal(403, 'You are not in this clan')
      // Called for its check of rights alone. Players with an open invitation or request are no
      // members yet and may always drop it.
      if (status === 'ACCEPTED') ownClan(world, id, 'leave')
      const types = {
        ACCEPTED: 'PLAYER_LEFT',
        INVITED: 'JOIN_REQUEST_DECLINED_BY_EXTERNAL_PLAYER',
        JOIN_REQUESTED: 'JOIN_REQUEST_WITHDRAWN',
      } as const
      clan.remove(id)
      // The clan's details are not returned: the player has no more to do with it, and the route
      // answers with nothing.
      changed(clan, {type: types[status], playerId: id})
    },

    '/clans/invite'({id}, {world, body}) {
      const clan = ownClan(world, id, 'invite')
      const {playerId, message} = checked(body, {playerId: required(text), message: joinMessage})
      const {profile, isResident} = playerWithId(world, playerId)
      const invitations = [...clan.entries.values()].filter(({status}) => status === 'INVITED')
      refuseBlacklisted(clan, playerId)
      if (clans(world).of(playerId)) throw new Refusal(409, 'This player is in a clan already')
      // Covers both directions: whoever has asked already is to be accepted, not invited.
      if (clan.entries.has(playerId)) throw new Refusal(409, 'This player is invited or has asked already')
      if (profile.noClanInvite) throw new Refusal(409, 'This player takes no clan invitations')
      if (clan.isFull) throw new Refusal(409, 'The clan is full')
      if (invitations.length >= MOST_OPEN_INVITATIONS) throw new Refusal(406, 'No invitations left')
      const entry = clan.enter(playerId, 'INVITED', {joinMessage: message})
      // No `byId` here, since it is the invited resident who agrees and not a member of the clan.
      if (isResident) admitLater(clan, entry)
      clan.notify(playerId, 'Actions', {refreshClanOpenRequests: 'true'}, `${clan.nameOf(id)} invites you to the clan.`)
      return changed(clan, {
        type: 'JOIN_REQUEST_SENT_BY_CLAN',
        playerId: id,
        targetPlayerId: playerId,
        comment: message,
      })
    },
    '/clans/members/{playerId}/accept'({id}, {world, params}) {
      const clan = ownClan(world, id, 'answerRequests')
      // An entry that is merely INVITED fails here too, so the clan cannot accept its own
      // invitation for the player.
      if (clan.entries.get(params.playerId!)?.status !== 'JOIN_REQUESTED')
        throw new Refusal(404, 'The request has been withdrawn')
      clans(world).admit(clan, params.playerId!, id)
      return clan.details(id)
    },
    '/clans/members/{playerId}/remove'({id}, {world, params, body}) {
      const playerId = params.playerId!
      const {reason} = checked(body, {reason: or(textUpTo(MAX_LENGTH.kickReason), '')})
      // Without an entry, or without a clan of the caller's own, this falls back to the path for
      // members, where `ownClanAndMember` looks both up.
      const status = clans(world).of(id)?.entries.get(playerId)?.status ?? 'ACCEPTED'
      if (status === 'ACCEPTED') return kick(ownClanAndMember(world, id, 'kick', playerId).clan, id, playerId, reason)

      // Open entries need another right than members do, and the reason is not used for them.
      const clan = ownClan(world, id, 'answerRequests')
      clan.remove(playerId)
      push(world, playerId, {refreshClanOpenRequests: 'true'})
      // Taking back the clan's own invitation and turning down a player's request are the same
      // removal, but differ in the log.
      const type = status === 'INVITED' ? 'JOIN_REQUEST_WITHDRAWN' : 'JOIN_REQUEST_DECLINED_BY_CLAN'
      return changed(clan, {type, playerId: id, targetPlayerId: playerId})
    },

    '/clans/changeLeader'({id}, {world, body}) {
      const {clan, member} = ownClanAndMember(world, id, 'changeLeader', valueIn(body, 'playerId', text))
      // The leader is a single field of the clan, so this also ends the old leader's term. They do
      // not become co-leader by it.
      clan.leaderId = member.playerId
      // Otherwise the new leader would go on taking up one of the co-leaders' places, which are
      // counted by this flag.
      member.coLeader = false
      return changed(clan, {type: 'LEADER_CHANGED', playerId: id, targetPlayerId: member.playerId})
    },
    '/clans/changeCoLeader'({id}, {world, query}) {
      const {clan, member} = ownClanAndMember(world, id, 'changeCoLeader', query.get('coLeaderId') ?? '')
      const promotes = flagIn(query.get('coLeader'))
      // Nothing to change means no log entry and no message. Standing before the limit, it also
      // lets a repeated promotion pass when all places are taken.
      if (member.coLeader === promotes) return clan.details(id)
      if (promotes && clan.members.filter(({coLeader}) => coLeader).length >= config.clans.maxCoLeaderCount)
        throw new Refusal(409, 'The clan has as many co-leaders as it may')
      member.coLeader = promotes
      return changed(clan, {
        type: promotes ? 'CO_LEADER_PROMOTED' : 'CO_LEADER_DEMOTED',
        playerId: id,
        targetPlayerId: member.playerId,
      })
    },
    '/clans/resignAsCoLeader'({id}, {world}) {
      const clan = ownClan(world, id, 'resignAsCoLeader')
      clan.entries.get(id)!.coLeader = false
      return changed(clan, {type: 'CO_LEADER_RESIGNED', playerId: id})
    },
    '/clans/setMemberFlair'({id}, {world, body}) {
      const {playerId, flair} = checked(body, {playerId: required(text), flair: required(textUpTo(MAX_LENGTH.flair))})
      const {clan, member} = ownClanAndMember(world, id, 'editFlair', playerId)
      // An empty flair removes the old one.
      member.flair = flair || undefined
      return changed(clan, {type: 'FLAIR_EDITED', playerId: id, targetPlayerId: playerId, comment: flair})
    },
    '/clans/changeParticipateInClanQuests'({id}, {world, body}) {
      const {playerId, participateInClanQuests} = checked(body, {
        playerId: required(text),
        participateInClanQuests: required(flag),
      })
      const {clan, member} = ownClanAndMember(world, id, 'setQuestParticipation', playerId)
      // Counts for the price and the participants of the next quest. A quest that is running has
      // settled its participants at the start and does not change.
      member.participateInClanQuests = participateInClanQuests
      return changed(clan, {
        type: `PLAYER_${participation(participateInClanQuests)}`,
        playerId: id,
        targetPlayerId: playerId,
      })
    },
  },

  PUT: {
    '/clans/members/participateInClanQuests/{takesPart}'({id}, {world, params}) {
      // For oneself the right to vote is enough, whereas setting it for others takes
      // `setQuestParticipation`.
      const clan = ownClan(world, id, 'vote')
      const takesPart = flagIn(params.takesPart)
      clan.entries.get(id)!.participateInClanQuests = takesPart
      return changed(clan, {type: `PLAYER_${participation(takesPart)}`, playerId: id, targetPlayerId: id})
    },
    '/clans/members/allParticipateInClanQuests/{takesPart}'({id}, {world, params}) {
      const clan = ownClan(world, id, 'setQuestParticipation')
      const takesPart = flagIn(params.takesPart)
      for (const member of clan.members) member.participateInClanQuests = takesPart
      return changed(clan, {type: `ALL_${participation(takesPart)}`, playerId: id})
    },
    '/clans/blacklist/{playerId}'({id}, {world, params}) {
      const clan = ownClan(world, id, 'editBlacklist')
      const playerId = playerWithId(world, params.playerId).id
      if (clan.rankOf(playerId) !== 'visitor') throw new Refusal(409, 'A member has to be removed from the clan first')
      // An open invitation or request goes too, and the player's app is told only if there was
      // one.
      if (clan.entries.delete(playerId)) push(world, playerId, {refreshClanOpenRequests: 'true'})
      // Adding a player twice keeps the first date and place in the list, and logs nothing.
      if (!clan.blacklist.has(playerId)) {
        clan.blacklist.set(playerId, world.now())
        changed(clan, {type: 'BLACKLIST_ADDED', playerId: id, targetPlayerId: playerId})
      }
      return blacklistOf(clan)
    },
  },

  DELETE: {
    '/clans/blacklist/{playerId}'({id}, {world, params}) {
      const clan = ownClan(world, id, 'editBlacklist')
      // `delete` says whether the player was on the list, so the log gets no entry for a removal
      // that changed nothing.
      if (clan.blacklist.delete(params.playerId!))
        clan.note({type: 'BLACKLIST_REMOVED', playerId: id, targetPlayerId: params.playerId})
      return blacklistOf(clan)
    },
  },
})
