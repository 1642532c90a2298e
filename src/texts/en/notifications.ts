/**
 * English texts that invite a player back and help when push messages fail. The reminder title
 * comes with and without a name, so a player whose name is not at hand can still be greeted. The
 * push texts build on each other: the cause, a setting to try in one browser, and a request to get
 * in touch if that does not help.
 */
export const notifications = {
  play_reminder_title: 'The village is waiting for you',
  play_reminder_title_username: '{0}, the village is waiting for you',
  play_reminder_message: 'There was howling at the edge of the moor. Come and find out who it was.',
  push_error_title: 'Problem receiving push notifications',
  push_error_retry: 'Retry',
  push_error_blocked: 'We use push notification to deliver game invites and private chat messages to you in real time. Unfortunately, your browser is blocking this.',
  push_error_browser: 'If you are using Brave, you will have to enable Google services for push messaging in your settings:',
  push_error_persists: 'If the problem persists or if you are not using Brave, please let us know so that we can fix this issue :)',
}
