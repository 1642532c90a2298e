/** The news that the player wants on this phone. */
import {Logger} from '~/base/logger'
import type {Operation} from '~/base/store'
import {isWeb} from '~/platform/checks'
import {device, PlatformServices} from '~/platform/current'
import type {Settings} from '~/settings/records/settings'
import {KEY_SETTINGS} from '~/settings/state'

/**
 * The setting's name decides, the text beside it is the topic that the messaging service knows.
 */
const TOPICS: readonly (readonly [keyof Settings, string])[] = [
  ['newQuickGameRolesNotifications', 'new-roles-in-quick-games'],
  ['newAdvancedGameRolesNotifications', 'new-roles-in-advanced-games'],
  ['newRankedGameRolesNotifications', 'new-roles-in-ranked-games'],
  ['rankedSeasonNotifications', 'ranked-games'],
  ['battlePassSeasonNotifications', 'battle-pass'],
  ['newClanQuestsAvailableNotifications', 'clan-quests-available'],
]

/**
 * Runs after every change of settings, and names all topics again instead of comparing with what
 * was chosen before.
 */
export const subscribeToTopics = (): Operation<Promise<void>> => async (_dispatch, getState) => {
  const settings = KEY_SETTINGS(getState())
  const {pushMessaging} = PlatformServices
  if (isWeb() || !settings) return
  try {
    // Without permission iOS is left alone altogether: topics are not even unsubscribed.
    if (device.os === 'ios' && (await pushMessaging.hasPermission()) !== 'authorized') return
    await Promise.all(
      TOPICS.map(([name, topic]) =>
        settings[name] ? pushMessaging.subscribeToTopic(topic) : pushMessaging.unsubscribeFromTopic(topic),
      ),
    )
  } catch (error) {
    // Callers do not wait for this operation, so a failure ends here and the settings stay as
    // chosen.
    Logger.logErrorDev('The news topics could not be changed', error)
  }
}
