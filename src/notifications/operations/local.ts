/** Notifications that the device shows by itself: at once, or as a reminder later. */
import {onAccountLeft} from '~/base/account'
import {succeeds} from '~/base/answers'
import {config} from '~/base/config'
import {HOUR} from '~/base/durations'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import type {Player} from '~/core/records/player'
import {DAILY_REWARD, PLAY_REMINDER, type MessageData} from '~/notifications/records'
import {isWeb} from '~/platform/checks'
import {PlatformServices} from '~/platform/current'

const CHANNEL = {id: 'zaq-channel', name: 'Brindlemoor'}
const PLAY_REMINDERS = [
  {id: PLAY_REMINDER, periods: 1},
  {id: 'play-zaq-reminder2', periods: 3},
]
/** After a claim. The ids are fixed, so each claim replaces the reminders of the last one. */
const DAILY_REMINDERS = [
  {id: 'dailyReward', periods: 1, text: 'daily_reward_notification_message'},
  {id: 'dailyReward_reminder_1', periods: 2, text: 'daily_reward_notification_message_reminder_1'},
  {id: 'dailyReward_reminder_2', periods: 4, text: 'daily_reward_notification_message_reminder_2'},
] as const
const {localNotifications} = PlatformServices

/** Replaces a notification of the same id. */
export const showNotification =
  (id: string, title: string, body: string, data: MessageData): Operation<Promise<boolean>> =>
  () =>
    succeeds(async () => {
      await localNotifications.createChannel(CHANNEL)
      await localNotifications.show({id, channelId: CHANNEL.id, title, body, data})
    })

/** Phones only. */
export const scheduleNotification =
  (id: string, date: Date, title: string, body: string, data: MessageData): Operation<Promise<void>> =>
  async () => {
    if (isWeb()) return
    await succeeds(async () => {
      await localNotifications.createChannel(CHANNEL)
      await localNotifications.schedule({id, channelId: CHANNEL.id, title, body, data, at: date.getTime()})
    })
  }

const cancelScheduledNotification =
  (id: string): Operation<Promise<boolean>> =>
  () =>
    succeeds(() => localNotifications.cancel(id))

export const cancelNotification =
  (id: string): Operation =>
  dispatch =>
    void dispatch(cancelScheduledNotification(id))

/** Only those that are shown: scheduled reminders would otherwise be lost whenever the app is opened. */
export const cancelAllNotifications = (): Operation => () => void succeeds(() => localNotifications.clearShown())

export const cancelPlayReminders = (): Operation<Promise<void>> => async dispatch => {
  for (const {id} of PLAY_REMINDERS) await dispatch(cancelScheduledNotification(id))
}

export const schedulePlayReminderNotification =
  (player?: Player): Operation<Promise<void>> =>
  async dispatch => {
    if (isWeb()) return
    await dispatch(cancelPlayReminders())
    const title = player?.username
      ? strings.formatString(strings.play_reminder_title_username, player.username)
      : strings.play_reminder_title
    for (const {id, periods} of PLAY_REMINDERS) {
      const date = new Date(Date.now() + periods * config.playReminderInHours * HOUR)
      await dispatch(scheduleNotification(id, date, title, strings.play_reminder_message, {action: PLAY_REMINDER}))
    }
  }

export const scheduleDailyReminders =
  (username: string): Operation =>
  dispatch => {
    for (const {id, periods, text} of DAILY_REMINDERS) {
      const date = new Date(Date.now() + periods * config.dailyRewardsReminderInHours * HOUR)
      const body = strings.formatString(strings[text], username)
      void dispatch(scheduleNotification(id, date, strings.daily_reward_title, body, {action: DAILY_REWARD}))
    }
  }

export function cancelDailyReminders() {
  for (const {id} of DAILY_REMINDERS) void succeeds(() => localNotifications.cancel(id))
}

// They name the player and hold private messages, and whoever taps one has no account to open it with.
onAccountLeft(() => {
  void succeeds(() => localNotifications.clearShown())
  cancelDailyReminders()
})
