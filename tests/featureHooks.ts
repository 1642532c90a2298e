/** The game's feature hooks for what runs without the whole app: they do nothing unless a test brings its own. */
import {registerFeatureHooks, type FeatureHooks} from '~/game/operations/featureHooks'

const nothing = () => async () => undefined
const no = () => false
const idleHooks: FeatureHooks = {
  equipRandomAvatar: nothing,
  getOwnCustomGameRoleIds: nothing,
  showClanQuestReward: nothing,
  onGameVictory: nothing,
  showCareerProfile: nothing,
  preferences: () => ({}),
  refreshChallenges: nothing,
  loadRankedSeason: nothing,
  rankedGamePrice: () => 0,
  isOnClanQuest: no,
  clanMates: () => undefined,
  ads: {isDue: no, showBeforeGame: nothing, canWatch: no, doubleXp: nothing, countGame: () => () => {}},
}

export const fakeFeatureHooks = (hooks?: Partial<FeatureHooks>) => registerFeatureHooks({...idleHooks, ...hooks})
