/** What the roles say while they are played. */
export const roleActions = {
  role_night_no_action: 'Sleep well. Tomorrow the village needs your voice.',
  role_seat_choose: 'Choose {0}',
  role_seat_protect: 'Protect {0}',
  role_seat_take_back: 'Take back: {0}',

  role_seer_select_target: 'Tap a player to learn their role.',
  seer_result_name_and_role: 'You looked at {0} and saw: {1}',
  seers_role_known_hint: '{1} is no secret to you: {0}. Look anyway?',
  seers_checked_before_hint: 'You have looked at this player before. Look again?',

  role_doctor_select_target: 'Tap a player to keep them alive tonight.',
  role_doctor_selected_target: '{0} is safe with you tonight. Tap another player to change your mind.',
  role_bodyguard_select_target: 'Tap a player to stand guard at their door.',
  role_bodyguard_selected_target: 'You stand guard for {0}. Whoever comes will meet you first.',
  role_bodyguard_protections_left: 'Attacks you can survive',
} as const
