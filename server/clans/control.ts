/** Puts a player into a clan in any standing, for tests and the gallery. */
import {MINUTE} from '~/base/durations'
import {oneOf, or, text} from '~/base/record'
import {READY_PLAYER} from '../auth/accounts.ts'
import {Refusal} from '../auth/refusal.ts'
import {checked, wholeNumber} from '../body.ts'
import {iso} from '../core/profile.ts'
import {push} from '../push.ts'
import type {World, WorldRoute} from '../world.ts'
import {clans} from './clans.ts'
import {VETERAN_CLAN} from './founders.ts'
import {kick} from './memberRoutes.ts'

/**
 * Brings a player into a chosen standing by working on the clan directly, with no check of a
 * caller's rank. The route fills in the fields that a request leaves out and hands over to
 * `placeInClan`, which can also be called by itself. The standing is settled first and the chat is
 * replaced after it, so the player can already appear among the authors. A push at the end makes
 * the player's app reload.
 */
const STANDINGS = ['leader', 'coLeader', 'member', 'invited', 'requested', 'blacklisted', 'kicked'] as const
export interface Placement {
  readonly playerId?: string
  readonly tag?: string
  readonly as?: (typeof STANDINGS)[number]
  /** Replaces the chat with so many numbered lines. */
  readonly chatLines?: number | undefined
}

export function placeInClan(
  world: World,
  {playerId = READY_PLAYER.id, tag = VETERAN_CLAN, as = 'member', chatLines}: Placement = {},
) {
  const clan = clans(world).all.find(({settings}) => settings.tag === tag)
  if (!clan) throw new Refusal(404, 'No clan has this tag')
  if (as === 'kicked') kick(clan, clan.leaderId, playerId, '')
  else if (as === 'blacklisted') clan.blacklist.set(playerId, world.now())
  else if (as === 'invited') clan.enter(playerId, 'INVITED', {joinMessage: 'We could use a sharp eye like yours.'})
  else if (as === 'requested') clan.enter(playerId, 'JOIN_REQUESTED', {joinMessage: 'May I join you?'})
  else {
    // `admit` refuses anybody who is in a clan, so a present member skips it and only changes rank
    // below.
    if (clan.rankOf(playerId) === 'visitor') {
      // `admit` also refuses a full clan; the member who entered last makes room.
      if (clan.isFull) clan.remove(clan.members.at(-1)!.playerId)
      clans(world).admit(clan, playerId, clan.leaderId)
    }
    // `rankOf` compares with `leaderId`, so this one assignment also ends the former leader's
    // lead.
    if (as === 'leader') clan.leaderId = playerId
    clan.entries.get(playerId)!.coLeader = as === 'coLeader'
  }
  if (chatLines !== undefined) {
    const {members} = clan
    // The chat must be oldest first. Three lines are dated three, two and one minutes ago, and the
    // members take turns: among 11, the twelfth line is the first member's again.
    clan.chat = Array.from({length: chatLines}, (_, at) => ({
      playerId: members[at % members.length]!.playerId,
      msg: `Line ${at + 1}`,
      date: iso(world.now() - (chatLines - at) * MINUTE),
    }))
  }
  push(world, playerId, {refreshClan: 'true', refreshClanOpenRequests: 'true'})
  return clan
}

export const clanControlRoutes: readonly WorldRoute[] = [
  {
    method: 'POST',
    path: '/world/clan',
    handle({world, body}) {
      const placement = checked(body, {
        playerId: or(text, READY_PLAYER.id),
        tag: or(text, VETERAN_CLAN),
        as: or(oneOf(STANDINGS), 'member'),
        chatLines: wholeNumber(0, 100_000),
      })
      return {body: {clanId: placeInClan(world, placement).id}}
    },
  },
]
