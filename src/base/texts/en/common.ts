/** Words that every feature uses. */
export const common = {
  common_cancel: 'Cancel',
  common_error: 'Something went wrong',
  common_loading: 'Waking the village…',
  common_ok: 'OK',
  common_today: 'Today',
  common_try_again: 'Try again',
  dialog_not_loaded: 'This page could not be fetched. Reload to try again.',
  error_disk_space_full: '{0} could not save: this device is out of space. Free some and try again.',
  error_too_many_requests_msg: 'That was a little fast. Wait a moment, then try again.',
  no_connection_headline: 'No road to the village',
  reload_now: 'Reload',
  share_avatar_copied: 'Copied',
} as const
