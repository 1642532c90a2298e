/** The control bar of a game, what its buttons open, and the panel of the night. */
export const controls = {
  roles_modal_all: 'All',

  // The night
  night_asleep_title: 'You are fast asleep',
  night_asleep_msg: 'Somebody has sent you to sleep. You can do nothing tonight.',
  night_concussed_title: 'Your head is spinning',
  night_concussed_msg: 'Something hit you hard. You can neither speak nor act.',
  night_own_role: 'More about your role',
  night_pack_votes: 'Tap your prey. Whoever gets the most votes of the pack will not see the morning.',
  night_zombies_vote: 'Tap whom to bite. Whoever is bitten will rise as one of you.',
  night_jailed: 'You are locked up tonight. Nobody can hurt you but your jailer.',
  night_blocked: 'Something keeps you from acting tonight.',
  night_too_late: 'Too late for tonight: the sun is about to rise.',
  /** For those who have nothing to do: one for each night. */
  night_mood_1: 'The last lantern goes out. Somewhere a door creaks.',
  night_mood_2: 'The wind has turned. The dogs are quiet, all at once.',
  night_mood_3: 'Paws on the gravel. You pull the blanket a little higher.',
  night_mood_4: 'An owl calls twice. Nobody answers.',
  night_mood_5: 'Few windows are still lit. Yours is one of them.',
  day_dead_msg: 'You have died. The other dead hear what you write.',

  // Roles of the game
  ranked_lobby_roles_message: 'The roles of a ranked game stay secret until it begins.',
  drafting_lobby_roles_message: 'The roles are drafted when the game begins.',
  roles_in_game: 'Roles in this game',
  /** {0} is how many seats have this role, {1} how many of them are dead. */
  roles_dead_of: '{1} of {0} dead',
  roles_all_dead: 'Dead',
  roles_yours: 'You',
  roles_random_could_have_been: 'Your random role could also have been: {0}',

  // Voting to start
  vote_to_start: 'Vote to start',
  vote_to_start_remove_vote: 'Take back my vote',
  vote_to_start_info: 'You don’t have to wait for a full table. When enough of you agree, the game begins.',
  vote_to_start_required: 'Votes still needed: {0}',
  vote_to_start_min_player: 'At least {0} players must be here before the game can begin.',

  // Skipping the discussion
  vote_to_skip: 'Vote to skip the discussion',
  vote_to_skip_take_back: 'Go on talking',
  vote_to_skip_discussion_title: 'Enough talk?',
  vote_to_skip_discussion_msg: 'You vote to end the discussion early and go straight to the gallows.',
  vote_to_skip_discussion_msg2: 'It ends when enough players agree. Until then you can change your mind.',

  // Watching
  spectator_intro_msg: 'You give up your seat and watch the game instead.',
  spectator_info_msg: 'You can read along with the dead and talk to them.',
  spectator_info_msg_maybe_no_death_chat: 'You can talk with the dead, unless the host has closed their chat.',
  spectator_join_game_msg: 'Before the game begins you can take a free seat again.',

  // Under the pictures of the control bar: about eight letters
  control_roles: 'Roles',
  control_start: 'Start',
  control_skip: 'Skip',
  control_talk: 'Talk',
  control_pass: 'Pass',
  control_voice: 'Mic',
  control_chat: 'Chat',
  control_listen: 'Listen',
  /** On a button that has never been used. */
  control_new: 'New',

  control_by_day: 'By day',
  control_by_night: 'At night',
  // Other buttons
  admin_end_phase: 'End this phase',
  admin_kill_dummies: 'Send the bots away',
  admin_all_vote: 'Let everybody vote for one player',
  voice_mute: 'Mute my microphone',
  voice_unmute: 'Turn on my microphone',
  voice_muted: 'Your microphone is off',
  voice_connecting: 'Connecting your voice…',
  hot_potato_pass: 'Pass the bomb on',
  role_warden_eavesdrop: 'Listen at the cell',
  role_sorcerer_chat_listen: 'Listen to the pack',
  /** {0} is the name of a chat. */
  chat_read: 'Read the chat: {0}',

  // Emojis
  show_emojis_animations: 'Emojis stand still in your games. You can change that in the settings.',
  emojis_play: 'Let them move',
  emojis_pause: 'Keep them still',
  /** {0} is an emoji. */
  emoji_send: 'Send: {0}',
  emoji_mark: 'Favourite: {0}',

  // Roses
  roses_use_roses_single: 'For one player',
  roses_use_roses_all: 'For the whole table',
  roses_single_info: 'Pick who deserves it',
  roses_all_info: 'Everybody gets one',
  roses_have: 'You have {0}',
  roses_get_more: 'Get more: {0}',
  rose_trade_initiate: 'Offer a trade',
  rose_trade_info: 'You ask for roses and give as many back.',
  roses_visibility: 'Only you and the player who gets it will know about this rose.',
  roses_too_many_players: 'Too many players for a whole bouquet',
  roses_to_player_from_player: '{0} to {1}',
  roses_to_all_from_player_once: '{0} to everybody',
  roses_to_all_from_player: '{0} to everybody ({1}x)',
  roses_pick_several: '{0|Who gets your rose?|Who gets your # roses?}',
  roses_give_to: 'Give a rose to {0}',
  roses_given_several: '{1|A rose|# roses} for {0}',
  inventory_not_enough_gold_message2: 'It costs {0} gold.',
  roses_not_claimed: 'The roses could not be bought, and your gold is still yours. Try again in a moment.',
  confirm_claim: 'That many?',
  confirm_claim_info: 'This costs {0|# gold|# gold}.',
} as const
