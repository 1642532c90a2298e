/** All clans of a world, and who may do what in theirs. */
import {may, mayActOn, type ClanAction} from '~/clans/records/rights'
import {Refusal} from '../auth/refusal.ts'
import {villagers} from '../core/villagers.ts'
import {push} from '../push.ts'
import {perWorld, type World} from '../world.ts'
import {Clan, type ClanSettings} from './clan.ts'
import {FIRST_CLANS} from './founders.ts'
import {foundFirstClan, LIVED_BEFORE, liveStep, STEP} from './residents.ts'

/** When the clock jumps further, the residents have slept through the rest. */
const MOST_STEPS = 2000

class Clans {
  all: Clan[]
  private founded = FIRST_CLANS.length as number
  private readonly begin: number
  private step = 0
  private isCatchingUp = false
  private planned: {readonly due: number; readonly run: () => void}[] = []

  constructor(private readonly world: World) {
    this.begin = world.now() - LIVED_BEFORE
    this.all = FIRST_CLANS.map((founding, index) => foundFirstClan(world, founding, index))
  }

  /** The clan that a player is a member of. */
  of(playerId: string) {
    return this.all.find(clan => clan.rankOf(playerId) !== 'visitor')
  }
  byId(clanId: string | undefined) {
    const clan = this.all.find(({id}) => id === clanId)
    if (!clan) throw new Refusal(404, 'This clan does not exist any more')
    return clan
  }

  found(leaderId: string, settings: ClanSettings) {
    const clan = new Clan(this.world, `clan-${++this.founded}`, settings, leaderId)
    this.dropRequestsOf(leaderId)
    clan.enter(leaderId, 'ACCEPTED')
    this.all.push(clan)
    return clan
  }
  dissolve(clan: Clan) {
    this.all = this.all.filter(other => other !== clan)
    for (const playerId of clan.entries.keys()) {
      clan.remove(playerId)
      if (playerId !== clan.leaderId) push(this.world, playerId, {refreshClan: 'true', refreshClanOpenRequests: 'true'})
    }
  }

  /** Makes a member. `byId` has accepted the request; without it the player has come by themselves. */
  admit(clan: Clan, playerId: string, byId?: string) {
    if (this.of(playerId)) throw new Refusal(409, 'This player is in a clan already')
    if (clan.isFull) throw new Refusal(409, 'The clan is full')
    this.dropRequestsOf(playerId)
    clan.enter(playerId, 'ACCEPTED')
    if (byId) clan.note({type: 'JOIN_REQUEST_ACCEPTED', playerId: byId, targetPlayerId: playerId})
    clan.note({type: 'PLAYER_JOINED', playerId})
    clan.saySystem('joined', playerId)
    for (const {playerId: memberId} of clan.members)
      if (memberId !== (byId ?? playerId))
        clan.notify(memberId, 'Actions', {refreshClan: 'true'}, `${clan.nameOf(playerId)} has joined the clan.`)
  }
  private dropRequestsOf(playerId: string) {
    for (const clan of this.all) if (clan.entries.delete(playerId)) clan.tell({refreshClan: 'true'})
  }

  /** What a resident does after a moment, by the world's clock. */
  later(ms: number, run: () => void) {
    this.planned.push({due: this.world.now() + ms, run})
    setTimeout(() => this.catchUp(), ms + 50).unref()
  }
  catchUp() {
    if (this.isCatchingUp) return
    this.isCatchingUp = true
    try {
      const now = this.world.now()
      const lastStep = Math.floor((now - this.begin) / STEP)
      for (this.step = Math.max(this.step, lastStep - MOST_STEPS); this.step < lastStep; this.step++)
        for (const clan of this.all) liveStep(clan, this.step, this.begin + (this.step + 1) * STEP)
      const due = this.planned.filter(plan => plan.due <= now)
      this.planned = this.planned.filter(plan => plan.due > now)
      for (const {run} of due) run()
    } finally {
      this.isCatchingUp = false
    }
  }
}
const allClans = perWorld(world => new Clans(world))

/** The clans as they are now: residents have done what was due. */
export function clans(world: World) {
  const all = allClans(world)
  all.catchUp()
  return all
}

const NOT_ALLOWED = 'Your rank in the clan does not allow this'

/** The player's clan, if their rank allows the action; otherwise a 403. */
export function ownClan(world: World, playerId: string, action: ClanAction) {
  const clan = clans(world).of(playerId)
  if (!clan) throw new Refusal(403, 'You are not in a clan')
  if (!may(clan.rankOf(playerId), action)) throw new Refusal(403, NOT_ALLOWED)
  return clan
}

/** As `ownClan`, for an action that is aimed at a member. */
export function ownClanAndMember(world: World, playerId: string, action: ClanAction, targetId: string) {
  const clan = ownClan(world, playerId, action)
  if (clan.rankOf(targetId) === 'visitor') throw new Refusal(404, 'This player is not in your clan')
  if (!mayActOn(clan.rankOf(playerId), action, clan.rankOf(targetId))) throw new Refusal(403, NOT_ALLOWED)
  return {clan, member: clan.entries.get(targetId)!}
}

/** A person's experience from a game. Residents earn theirs by the clock. */
export function earnForClan(world: World, playerId: string, xp: number) {
  if (xp > 0 && !villagers(world).isResident(playerId)) clans(world).of(playerId)?.earn(playerId, xp)
}
