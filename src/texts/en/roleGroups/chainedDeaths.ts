/** Roles with chained or delayed deaths. */
export const chainedDeaths = {
  role_revenge_button: 'Revenge',
  role_revenge_target: 'Dies when you die',
  avenger_role_known_hint: 'You know that this player is on the side of the village. Take them with you all the same?',

  role_corruptor_select_target: 'Tap a player to corrupt them. They die when the next day ends.',
  role_corruptor_corrupted: 'Corrupted',

  role_cupid_select_lovers: 'Tap two players to make them fall in love.',
  role_cupid_selected_lovers: '{0} and {1} wake up in love. Tap one of them to change your mind.',

  role_split_wolf_bind_hint: 'You are bound to this player. When one of you is killed, the other dies too.',
  role_split_wolf_bind_hint_rework: 'You are bound to this player. When one of you is killed, the other dies too. You can undo the bond.',

  role_candy_wolf_button: 'Candy',
  role_candy_wolf_poisoned_hint_title: 'Poisoned candy',
  role_candy_wolf_poisoned_hint_msg: 'This player has eaten your candy. They die when the night ends, unless somebody protects them.',
  role_candy_wolf_self_poisoned_hint_msg: 'You have eaten poisoned candy. You die when the night ends, unless somebody protects you.',

  role_evil_santa_button: 'Gifts',
  role_evil_santa_selection_hint_title: 'Hand out gifts',
  role_evil_santa_selection_hint_msg: 'Tap two players. They get your gifts tonight. You can be one of them.',
  role_evil_santa_selected_hint_msg: 'This player gets one of your gifts tonight.',
  role_evil_santa_night_gifts: 'Your gifts are out. In the morning you see who was generous.',
  role_evil_santa_night_idle: 'No gifts are out tonight. By day, choose two players for them.',
  role_evil_santa_gift_received: 'You and {0} each hold a deadly gift. Give yours to them, or hold on to it.',
  role_evil_santa_kill_hint_title: 'A deadly gift',
  role_evil_santa_kill_hint_msg: 'Give your gift to the other player, and it kills them. They have the same choice. If you both hold on, one of you dies, picked at random.',
  role_evil_santa_kill_icon_hint_msg: 'This player holds a gift of the evil Santa tonight.',
  role_evil_santa_give_gift: 'Give it away',
  role_evil_santa_keep: 'Hold on to it',
  role_evil_santa_giving: 'Giving',
  role_evil_santa_keeping: 'Keeping',
  role_evil_santa_self_selected_hint_title: 'Your own gift',
  role_evil_santa_self_selected_hint_msg: 'You always give yours away, and theirs cannot hurt you.',

  role_yule_wolf_target_hint_title: 'Ribbons',
  role_yule_wolf_target_hint_msg: 'This player wakes up in your ribbons the next morning.',
  role_yule_wolf_give_life: 'Give my life',
  role_yule_wolf_give_life_caption: 'My life',
  role_yule_wolf_selected_hint_msg: 'This player is tied in your ribbons.',
  role_yule_wolf_self_tied: 'You are tied in ribbons',
  role_yule_wolf_hint_blocked_msg: 'Those in ribbons cannot use their roles until one of them gives their life, or the yule wolf dies.',
  role_yule_wolf_sacrifice_self_hint_title: 'Give your life?',
  role_yule_wolf_sacrifice_self_hint_msg: 'You die at once, and the others are free of their ribbons.',
} as const
