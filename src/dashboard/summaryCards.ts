/** The cards below the profile on a wide home, from the top down. Each shows only when it has something to say. */
import type {ComponentType} from 'react'
import {BattlePassSummary} from '~/dashboard/cards/BattlePassSummary'
import {ClanQuestSummary} from '~/dashboard/cards/ClanQuestSummary'
import {DashboardChallengesSummary} from '~/dashboard/cards/DashboardChallengesSummary'
import {DashboardXpBoosterSummary} from '~/dashboard/cards/DashboardXpBoosterSummary'

export const summaryCards: readonly ComponentType[] = [
  DashboardXpBoosterSummary,
  BattlePassSummary,
  DashboardChallengesSummary,
  ClanQuestSummary,
]
