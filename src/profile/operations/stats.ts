/** Loads of what players have done. None of them fails for its caller: what could not be had stays as it was. */
import {batch, type ActionCreator, type Operation} from '~/base/store'
import {forAccount, inOrder, latest, succeeds} from '~/base/answers'
import {catalogueSelectors} from '~/core/state/catalogue'
import {ApiClient} from '~/profile/api'
import type {PlayerRoleStats} from '~/profile/records/stats'
import * as stats from '~/profile/state/stats'

type Load = Operation<Promise<boolean>>

/** The player may look at the next role before the answer comes: the last role that was asked for counts. */
function ofShownRole(
  load: (asked: {roleId: string}) => Promise<PlayerRoleStats | undefined>,
  set: ActionCreator<{playerRoleStats?: PlayerRoleStats | undefined}>,
) {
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
      void newest(Promise.resolve(), () => {})
      return set({})
    },
  }
}
const mainLegacy = ofShownRole(ApiClient.getLegacyPlayerRoleStats, stats.SET_MAIN_ROLE_LEGACY_PLAYER_ROLE_STATS)
const main = ofShownRole(ApiClient.getAllPlayerRoleStatsButLegacy, stats.SET_MAIN_ROLE_ALL_PLAYER_ROLE_STATS_BUT_LEGACY)
const linkedLegacy = ofShownRole(ApiClient.getLegacyPlayerRoleStats, stats.SET_LINKED_ROLE_LEGACY_PLAYER_ROLE_STATS)
const linked = ofShownRole(
  ApiClient.getAllPlayerRoleStatsButLegacy,
  stats.SET_LINKED_ROLE_ALL_PLAYER_ROLE_STATS_BUT_LEGACY,
)

const wins = inOrder()
export const getTotalWinCount = (): Load => dispatch =>
  succeeds(() =>
    wins(ApiClient.getTotalWinCount(), ({totalWinCount}) => {
      if (totalWinCount !== undefined) dispatch(stats.SET_TOTAL_WIN_COUNT({totalWinCount}))
    }),
  )

export const statsActionCreators = {
  getMainRoleLegacyPlayerRoleStats: mainLegacy.load,
  getMainRoleAllPlayerRoleStatsButLegacy: main.load,
  getLinkedRoleLegacyPlayerRoleStats: linkedLegacy.load,
  getLinkedRoleAllPlayerRoleStatsButLegacy: linked.load,
  clearPlayerRoleStats: () => batch(mainLegacy.clear(), main.clear(), linkedLegacy.clear(), linked.clear()),
  getAllPlayerRoleStatsForEachRole: (): Load => dispatch =>
    succeeds(async () => {
      dispatch(
        stats.SET_ALL_PLAYER_ROLE_STATS_FOR_EACH_ROLE({
          playerRoleStatsList: await forAccount(ApiClient.getAllPlayerRoleStatsForEachRole()),
        }),
      )
    }),
  getPlayerAchievements:
    (playerId: string): Load =>
    (dispatch, getState) =>
      succeeds(async () => {
        const achievements = await forAccount(
          ApiClient.getAchievements({playerId, roleIcons: catalogueSelectors.roleIconsAsMap(getState())}),
        )
        dispatch(stats.SET_PLAYER_ACHIEVEMENTS({playerId, achievements}))
      }),
  getTotalWinCount,
}
