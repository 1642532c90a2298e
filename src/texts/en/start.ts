/** What is said while the app starts. */
export const start = {
  crashed_title: 'Something went wrong',
  crashed_msg: 'This could not be shown. The fault is ours, and your progress is safe.',
  login_no_connection_hint: 'The village did not answer. Check your connection and try again.',
  maintenance_mode_message: 'The smith is mending the gate. It opens again by itself, usually within the hour.',
  maintenance_mode_title: 'The village is closed',
  page_game: 'Game',
  page_home: 'Home',
  page_welcome: 'Welcome',
  terms_and_conditions_update_msg: 'We have put them into plainer words and added what is new. Please have a look before you go on.',
  terms_and_conditions_update_title: 'New terms of use',
  tos_show: 'Read them',
} as const
