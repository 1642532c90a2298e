/** The quests that a clan can buy this week, and the vote on them. */
import {DAY, WEEK} from '~/base/durations'
import {SHUFFLE_ENTRY} from '~/clans/records/quests'
import {villagers} from '../core/villagers.ts'
import type {Clan} from './clan.ts'
import {GEM_QUESTS, GOLD_QUESTS} from './questCatalogue.ts'

const GOLD_QUESTS_OFFERED = 3
/** Most residents vote early, and all who vote have done so by then. */
const VOTING_TIME = 3 * DAY

export class QuestOffer {
  /** Counts the offers: each goes on through the catalogue where the last has stopped. */
  private round: number
  private votingSince: number
  private readonly peoplesVotes = new Map<string, string>()

  constructor(
    private readonly clan: Clan,
    public end: number,
  ) {
    this.round = Math.floor(clan.world.chance('first quests', clan.id) * GOLD_QUESTS.length)
    this.votingSince = end - WEEK
  }

  get quests() {
    const gold = Array.from(
      {length: GOLD_QUESTS_OFFERED},
      (_, at) => GOLD_QUESTS[(this.round * GOLD_QUESTS_OFFERED + at) % GOLD_QUESTS.length]!,
    )
    return [...gold, GEM_QUESTS[this.round % GEM_QUESTS.length]!]
  }

  rotateUntil(time: number) {
    for (; this.end <= time; this.end += WEEK) this.shuffle(this.end)
  }
  shuffle(time: number) {
    this.round += 1
    this.restartVote(time)
  }
  restartVote(time: number) {
    this.votingSince = time
    this.peoplesVotes.clear()
  }

  /** Everybody has one vote. Casting the same again takes it back. */
  vote(playerId: string, entryId: string) {
    if (this.peoplesVotes.get(playerId) === entryId) this.peoplesVotes.delete(playerId)
    else this.peoplesVotes.set(playerId, entryId)
  }
  /** The members who have voted for a quest or for a shuffle by then. */
  votersOf(entryId: string, time: number) {
    return this.clan.members.map(({playerId}) => playerId).filter(id => this.voteOf(id, time) === entryId)
  }
  private voteOf(playerId: string, time: number) {
    const {world} = this.clan
    if (!villagers(world).isResident(playerId)) return this.peoplesVotes.get(playerId)
    const ballot = this.votingSince - this.end
    const chance = (what: string) => world.chance(what, playerId, this.round, ballot)
    if (time < this.votingSince + chance('votes at') ** 3 * VOTING_TIME) return undefined
    const {quests} = this
    return chance('wants others') < 0.1 ? SHUFFLE_ENTRY.id : quests[Math.floor(chance('likes') * quests.length)]!.id
  }
}
