/** The settings: what the player hears and sees, and the languages of the app. */
export const settings = {
  filter_all_items: 'All items',
  keyboard_layout_alphabetical: 'Alphabetical',
  keyboard_layout_french: 'French',
  keyboard_layout_german: 'German',
  keyboard_layout_turkish: 'Turkish',
  keyboard_layout_us_standard: 'English (US)',
  keyboard_layout_vietnamese: 'Vietnamese',
} as const
