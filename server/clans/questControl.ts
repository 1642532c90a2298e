/** Puts a clan at any point of a quest, for tests and the gallery. */
import {flag, or, text} from '~/base/record'
import {READY_PLAYER} from '../auth/accounts.ts'
import {Refusal} from '../auth/refusal.ts'
import {checked, wholeNumber} from '../body.ts'
import type {World, WorldRoute} from '../world.ts'
import {clans} from './clans.ts'
import {QuestRun} from './questRun.ts'
import {questsOf} from './quests.ts'

export interface QuestMoment {
  readonly playerId?: string
  /** How many stages have been reached. */
  readonly tier?: number
  /** What the open stage still needs. Without it, the clan waits for that stage to open. */
  readonly xpNeeded?: number | undefined
  readonly isGemQuest?: boolean
}

/** The quest costs nothing, and the stages that are jumped over pay nothing. */
export function placeOnQuest(world: World, moment: QuestMoment = {}) {
  const {playerId = READY_PLAYER.id, tier = 0, xpNeeded, isGemQuest = false} = moment
  const clan = clans(world).of(playerId)
  if (!clan) throw new Refusal(409, 'This player is in no clan')
  const quests = questsOf(clan)
  const {participantIds} = quests
  if (!participantIds.length) throw new Refusal(409, 'Nobody in this clan takes part in quests')
  const quest = quests.offer.quests.find(({isPurchasableWithGems}) => isPurchasableWithGems === isGemQuest)!
  const run = new QuestRun(clan, quest, participantIds, world.now())

  let xpLeft = Math.min(tier, quest.rewards.length) * run.xpPerReward
  if (xpNeeded && tier < quest.rewards.length) xpLeft += Math.max(0, run.xpPerReward - xpNeeded)
  for (let game = 0; xpLeft > 0; game++) {
    if (run.tierFinished) run.openNextStage(world.now())
    const xp = Math.min(xpLeft, run.xpNeeded, 85 + (game % 7) * 40)
    run.count(world.pick(participantIds, 'quest game', game), xp)
    xpLeft -= xp
  }
  if (xpNeeded && run.tierFinished && !run.isComplete) run.openNextStage(world.now())
  quests.active = run
  clan.tell({refreshClanActiveQuest: 'true'})
  return run
}

export const questControlRoutes: readonly WorldRoute[] = [
  {
    method: 'POST',
    path: '/world/clanQuest',
    handle({world, body}) {
      const moment = checked(body, {
        playerId: or(text, READY_PLAYER.id),
        tier: or(wholeNumber(0), 0),
        xpNeeded: wholeNumber(1),
        isGemQuest: or(flag, false),
      })
      return {body: placeOnQuest(world, moment).overview()}
    },
  },
]
