/** The player's friends, purchases and seasons, as every screen speaks of them. */
export const core = {
  friends_new_requests: 'Friend requests',
  friends_pending: 'Waiting for an answer',
  friends_privacy_friend_request_failed_title: 'Not looking for friends',
  friends_privacy_friend_request_failed_msg: 'This player takes no friend requests at the moment.',
  banned_friend_request_failed_title: 'Not possible',
  banned_friend_request_failed_message: 'One of you is banned, so you cannot become friends right now.',
  private_chat_error: 'This player only takes messages from friends.',

  min_level_required: 'You need level {0} for this.',
  min_loyalty_tokens_description_error: 'You need more loyalty tokens for this.',
  xp_booster_already_active_error: 'A booster is already running. Use the next one when it ends.',
  purchase_error_unable: 'This player cannot take the gift. Nothing was paid.',
  error_gifting_too_high_gem_ratio: 'You cannot send gifts at the moment.',
  calendar_too_many_title: 'Calendars full',
  calendar_too_many_description: 'You can have {0|# calendar|# calendars} at a time. Open the ones you have first.',
  error_capture_screen: 'The picture could not be taken. Try again.',

  ranked_league_standard: 'Standard league',
  ranked_league_advanced: 'Advanced league',
} as const
