export const notifications = {
  notifications_turn_on: 'Turn on notifications',
  play_reminder_title: 'The village is waiting for you',
  play_reminder_title_username: '{0}, the village is waiting for you',
  play_reminder_message: 'There was howling at the edge of the moor. Come and find out who it was.',
}
