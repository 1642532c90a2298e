/** Notifications that the device shows by itself: at once, or as a reminder later. */
import {succeeds} from '~/base/answers'
import {config} from '~/base/config'
import {HOUR} from '~/base/durations'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import type {Player} from '~/core/records/player'
import {PLAY_REMINDER, type MessageData} from '~/notifications/records'
import {isWeb} from '~/platform/checks'
import {PlatformServices} from '~/platform/current'

const CHANNEL = {id: 'zaq-channel', name: 'Brindlemoor'}
const PLAY_REMINDERS = [
  {id: PLAY_REMINDER, periods: 1},
  {id: 'play-zaq-reminder2', periods: 3},
]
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
