/** Loads of what players have done. None of them fails for its caller: what could not be had stays as it was. */
import {batch, type Action, type Operation} from '~/base/store'
import {inOrder, latest, succeeds} from '~/base/answers'
import {roleIconsById} from '~/core/state/catalogue'
import {profileApi} from '~/profile/api'
import type {PlayerRoleStats} from '~/profile/records/stats'
import * as stats from '~/profile/state/stats'

type Load = Operation<Promise<boolean>>

/** The player may look at the next role before the answer comes: the last role that was asked for counts. */
function ofShownRole(
  load: (asked: {roleId: string}) => Promise<PlayerRoleStats | undefined>,
  set: (payload: {readonly playerRoleStats?: PlayerRoleStats | undefined}) => Action,
) {
  // Shared by `load` and `clear` of one instance. Each call of ofShownRole makes its own, so the
  // four instances below do not discard one another's answers.
  const newest = latest()
  return {
    load:
      (roleId: string): Load =>
      dispatch =>
        succeeds(() =>
          newest(load({roleId}), playerRoleStats => {
            dispatch(set({playerRoleStats}))
          }),
        ),
    clear: () => {
      // Counts as a newer question than any load still under way, whose late answer therefore
      // cannot fill the statistics again after they were cleared.
      void newest(Promise.resolve(), () => {})
      return set({})
    },
  }
}
const mainLegacy = ofShownRole(profileApi.getLegacyPlayerRoleStats, stats.mainRoleLegacyStatsSet)
const main = ofShownRole(profileApi.getAllPlayerRoleStatsButLegacy, stats.mainRoleStatsSet)
const linkedLegacy = ofShownRole(profileApi.getLegacyPlayerRoleStats, stats.linkedRoleLegacyStatsSet)
const linked = ofShownRole(profileApi.getAllPlayerRoleStatsButLegacy, stats.linkedRoleStatsSet)

const wins = inOrder()
export const loadTotalWinCount = (): Load => dispatch =>
  succeeds(() =>
    wins(profileApi.getTotalWinCount(), ({totalWinCount}) => {
      // A missing count leaves the stored one in place, while zero is a count and is stored.
      if (totalWinCount !== undefined) dispatch(stats.totalWinCountSet({totalWinCount}))
    }),
  )

export const loadMainRoleLegacyStats = mainLegacy.load
export const loadMainRoleStats = main.load
export const loadLinkedRoleLegacyStats = linkedLegacy.load
export const loadLinkedRoleStats = linked.load
/**
 * The loads under way are outdated as soon as this is called, since each `clear` does that while
 * building its action, before the batch is dispatched.
 */
export const clearRoleStats = () => batch(mainLegacy.clear(), main.clear(), linkedLegacy.clear(), linked.clear())
export const loadStatsOfEachRole = (): Load => dispatch =>
  succeeds(async () => {
    // The list is awaited inside the payload, so nothing is dispatched until it is there, and a
    // failed request leaves the old list.
    dispatch(
      stats.statsOfEachRoleSet({
        playerRoleStatsList: await profileApi.getAllPlayerRoleStatsForEachRole(),
      }),
    )
  })
export const loadPlayerAchievements =
  (playerId: string): Load =>
  (dispatch, getState) =>
    succeeds(async () => {
      // The icons are taken from the state at the start of the load; the answer is stored under
      // the player who was asked for.
      const achievements = await profileApi.getAchievements({playerId, roleIcons: roleIconsById(getState())})
      dispatch(stats.playerAchievementsSet({playerId, achievements}))
    })
