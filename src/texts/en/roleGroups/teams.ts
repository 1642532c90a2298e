/** Roles with a team of their own or private messages. */
export const teams = {
  role_message_button: 'Message',
  role_bind_button: 'Bind',
  role_seat_bind: 'Bind {0}',
  role_conversion_failed: 'You could not win {0} over.',

  role_headhunter_target: 'Your target',
  role_head_hunter_target_info: 'Get the village to vote this player out, and you win.',
  role_headhunter_night: 'Your target is {0}. Tomorrow, get the village to vote them out.',

  role_lurker_waiting: 'You wait in the dark. The first team that comes for you takes you in.',
  role_lurker_taken_in: 'Somebody came for you tonight. You win with their team now.',
  role_lurker_converted: 'You have been taken in. Your team: {0}.',
  role_lurker_converter_hint_title: 'Your new team',
  role_lurker_converter_hint: 'This player belongs to the team that has taken you in.',

  role_alpha_werewolf_growl_title: 'Growl',
  role_alpha_werewolf_growl_desc: 'Once a day, send a message that only werewolves understand.',
  role_alpha_werewolf_growl_desc_reworked: 'Send a message that only werewolves understand, as often as you like.',
  role_instigator_chat_message_title: 'A word to your recruits',
  role_instigator_message_desc: 'Only your team reads this. They cannot answer.',
  role_sect_leader_message_title: 'A word to your sect',
  role_sect_leader_message_desc: 'Only your sect reads this. They cannot answer.',

  sect_leader_sacrifice_hint_title: 'Sacrifice',
  role_sect_leader_seat_convert: 'Convert {0}',
  role_sect_leader_seat_sacrifice: 'Sacrifice {0}',
  role_sect_leader_select_target: 'Tap a player to convert them to your sect.',
  role_sect_leader_maximum_members: 'Your sect is full. Rest until morning.',
  role_sect_leader_select_or_sacrifice: 'Tap a player to convert them, or press Sacrifice to kill at the price of a member.',
  role_sect_leader_max_members_sacrifice: 'Your sect is full. Press Sacrifice to kill at the price of a member.',
  role_sect_leader_select_sacrifice_member: 'Tap the member who gives their life.',
  role_sect_leader_select_sacrifice_target: 'Now tap the player who dies with {0}.',
  role_sect_leader_sacrifice_planned: 'Tonight {0} is sacrificed to kill {1}.',

  role_bandit_select: 'Tap a player to make them your accomplice. With an accomplice, tap your victim.',
  role_bandit_selected_accomplice: 'You try to win {0} over tonight. Tap another player to change your mind.',
  role_bandit_chat_intro: 'Night {0}. Tap your victim, and agree on one: only your gang reads this.',
  role_bandit_partner_vote: 'Your partner’s choice',

  role_soul_binder_hint_title: 'Bind a soul',
  role_soul_binder_hint: 'Tap a player to bind them to you for good. Then tap the rings on their seat to chat in private.',
  role_soul_binder_night: 'You can bind {0|# more player|# more players}. Tap the rings on a bound seat to chat.',
  role_soul_binder_night_bound: 'Tap the rings on a bound seat to chat in private.',
  role_soul_binder_bound_you: '{0} has bound your soul. Tap the rings on their seat to chat in private.',
} as const
