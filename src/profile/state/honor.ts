/*
 * Keeps the honor season and the claimable rewards, each replaced as a whole by its own action.
 */
import {slice, type Query} from '~/base/store'
import type {HonorReward, HonorSeason} from '~/core/records/honor'

const honor = slice('honor')
export const KEY_HONOR_SEASON = honor.key<HonorSeason>('season')
export const KEY_CLAIMABLE_HONOR_REWARDS = honor.key<readonly HonorReward[]>('claimable-rewards')

export const honorSeasonSet = honor.sets('SET_HONOR_SEASON', {season: KEY_HONOR_SEASON})
export const honorRewardsSet = honor.sets('SET_CLAIMABLE_HONOR_REWARDS', {rewards: KEY_CLAIMABLE_HONOR_REWARDS})

/**
 * Rewards that were never set and an empty list both count as nothing to claim.
 */
export const hasHonorRewardToClaim: Query<boolean> = state => !!KEY_CLAIMABLE_HONOR_REWARDS(state)?.length
