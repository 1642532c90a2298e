/** Dialogs that belong to no feature. */
export const dialogs = {
  common_do_not_show_again: 'Don\'t show this again',
  common_search: 'Search',
  dialog_nothing_found: 'Nothing by that name',
  exit_game_exit: 'Leave',
  exit_game_description: 'Leave {0} for now? The village will be here when you come back.',
  firefox_fingerprinting_title: 'Firefox is hiding a lot',
  firefox_fingerprinting_msg_1: 'Your browser protects you from being recognised. That also blurs pictures and shifts the clock, so parts of the village may look odd.',
  firefox_fingerprinting_msg_2: 'You can switch this protection off for our page only. Here is how:',
  window_size_change_title: 'New window, new layout?',
  window_size_changed_description: 'Your window has changed a lot. Reload, and the village arranges itself to fit.',
} as const
