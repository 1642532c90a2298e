/** Roles that jail, put to sleep or mute. */
export const blockers = {
  role_jailer_no_target_selected1: 'Your jail is empty tonight. Choose a prisoner by day.',
  role_jailer_prisoner: '{0} is your prisoner. Question them: they do not see who you are.',
  role_jailer_choose_prisoner: 'Choose a prisoner',
  role_jailer_choose_prisoner_caption: 'Prisoner',
  role_jailer_seat_jail: 'Jail {0}',
  role_jailer_execute: 'Execute',
  role_jailer_execute_title: 'Execute {0}?',
  role_jailer_execute_msg: 'Your prisoner dies when the night ends. This cannot be taken back.',
  role_jailer_executed: 'Your prisoner will not see the morning.',
  role_jailer_self_jailed: 'You are in jail tonight. Only the jailer hears you, and may execute you.',
  role_jailer_bars: 'In jail',
} as const
