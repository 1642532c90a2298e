/** Home's side buttons and cards, and the dialogs behind them. */
export const homeButtons = {
  dashboard_collect_failed: 'It could not be claimed, and is kept for you. Try again in a moment.',
  dashboard_weekly_free_roles: 'This week’s free roles',
  veteran_badge_title: 'Veteran badge',
  veteran_badge_description: 'You have lived in {0} for {1|# year|# years}. This badge shows it to everybody.',
  free_dark_mode_title: 'Dark mode is now free',
  free_dark_mode_msg: 'You bought it before everybody else had it. As our thanks, the dark owl hat and {0|# chest|# chests} are yours.',
  feedback_voting_title: 'Have your say',
  feedback_voting_msg: 'The village council has ideas. Which of them should we build?',
  feedback_voting_thanks: 'Thank you! Your votes are counted.',
  feedback_voting_failed: 'Your vote did not arrive. Try again in a moment.',

  xp_booster_active: 'XP booster running',
  dashboard_web_battle_pass_available: 'Available now',
  battle_pass_reward: 'Reward {0} reached',

  dashboard_clan_overview: 'Clan overview',
  dashboard_clan_chat: 'Open the clan chat',
  dashboard_clan_announcement: 'New clan announcement',
  dashboard_clan_quest_vote: 'Vote on the next clan quest',
  clan_quest: 'Clan quest',
  clan_quest_summary_wait_message: 'The next stage opens in {0}',

  dashboard_your_ban: 'About your ban',
  ban_info_title: 'You are banned',
  ban_expired_title: 'Your ban has ended',
  ban_expired_msg: 'You can play again. This is what the ban was about.',

  settings_add_email: 'Add an e-mail address',
  add_email_msg: 'Your account has no e-mail address. With one you can always get back in, even if you lose this device.',
  no_login_provider_title: 'No way to sign in',
  no_login_provider_warning_msg: 'Your account has no way to sign in any more. If you sign out, you lose it for good. Our support can add an e-mail address for you.',
  notification_permissions_msg: 'Let {0} tell you when friends write, invite you to a game or send a gift.',
  notification_permissions_msg_settings: 'Notifications are blocked on this device. You can allow them in its settings.',
  notification_permissions_enable: 'Turn on',
} as const
