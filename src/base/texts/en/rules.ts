/** The reveal of the own role, the book of roles, questions and rules, the help and the first steps. */
export const rules = {
  // The own role
  reveal_role_starting: 'The first night falls in {0}',
  reveal_now: 'Show my role now',
  reveal_choose_role: 'Choose your role',
  reveal_choose_within: 'Time to choose: {0}',
  you_are_a_spectator: 'You are watching this game',
  talismans_not_enabled: 'No talismans in this game',
  talismans_active: 'Your talismans had a say',
  talismans_no_active: 'No talisman had a say',
  card_perk_no_talisman_consumed: 'No talisman is used up',
  halloween_event_title: 'Halloween',
  xmas_event_title: 'Christmas',
  newyear_event_title: 'New year',
  event_title_empty_placeholder: 'A special time',
} as const
