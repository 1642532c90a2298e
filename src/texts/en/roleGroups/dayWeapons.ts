/** Roles that kill by day. */
export const dayWeapons = {
  role_gunner_bullets: 'Bullets',
  role_gunner_use_bullet_title: 'Shoot {0}?',
  role_gunner_use_bullet_message: 'They die at once, and everybody sees who fired.',

  role_seat_throw_at: 'Throw at {0}',
  role_priest_holy_water: 'Holy water',
  role_priest_use_holy_water_title: 'Throw holy water at {0}?',
  role_priest_use_holy_water_message: 'A werewolf dies of it. If this player is not a werewolf, you die instead.',
  role_priest_use_holy_water_message_role_known: 'You know that this player is a villager. If you throw, you die.',

  marksman_mark: 'Mark',
  marksman_seat_mark: 'Mark {0}',
  marksman_change_mark_title: 'Change mark',
  marksman_change_mark_msg: 'You lose your present mark, and cannot shoot the new one before the next night.',
  marksman_shoot_msg: 'Shoot {0}? If they belong to the village, you die instead.',
  marksman_role_known_hint: 'You know that {0} belongs to the village. The shot will kill you instead.',
  marksman_night_action: 'Press Mark and tap a player. From the next night on you can shoot them.',
  marksman_night_mark_placed: 'You have marked {0}. From the next night on you can shoot.',
  marksman_night_action_marked: 'Your target is in your sights. Shoot, wait, or mark somebody else.',

  role_vigilante_reveal_hint: 'Show everybody the role of {0}? You cannot shoot on the same day.',
  role_vigilante_reveal_hint_private: 'Learn the role of {0}? Only you see it. You cannot shoot on the same day.',

  role_grave_robber_target_info: 'When this player dies, you take over their role.',
  role_grave_robber_took_role: '{0} is dead. Their role is now yours.',

  role_alchemist_green_potion_title: 'Black potion',
  role_alchemist_green_potion_caption: 'Black',
  role_alchemist_green_potion_message: 'This player dies of the potion when the coming day ends.',
  role_alchemist_red_potion_title: 'Red potion',
  role_alchemist_red_potion_caption: 'Red',
  role_alchemist_red_potion_message_2: 'The first red potion does no harm. A second one, in a later night, kills.',
  role_alchemist_seat_give: 'Give the potion to {0}',
  role_alchemist_select_potion: 'Press one of your two potions, then tap the player who gets it.',
  role_alchemist_select_green_target: 'Give a player the black potion. They die when the coming day ends.',
  role_alchemist_select_red_target_2: 'Give a player the red potion. Their second one kills them.',
  role_alchemist_potions_given: 'Both potions arrive at dawn. Until then you can change your mind.',
  role_alchemist_potion_received: 'The alchemist gave you a potion. If it was a deadly one, you die when the day ends.',

  role_bully_rocks: 'Rocks',
  role_bully_use_rock_title: 'Throw a rock?',
  role_bully_use_rock_message: 'They cannot talk, vote or act until the next morning. A second rock kills them.',
  role_bully_concussed_hint_title: 'Concussed',
  role_bully_concussed_hint_msg: 'You have hit this player before. Another rock can kill them.',
  role_bully_hit: '{0} was hit by a rock, and is out cold until the next morning.',

  role_judge_convict: 'Convict',
  role_judge_seat_convict: 'Convict {0}',
  role_judge_convict_message: 'They die when the day ends. If they belong to the village, you die instead.',
  role_judge_role_known_hint: 'You know that this player belongs to the village. The conviction will kill you instead.',
} as const
