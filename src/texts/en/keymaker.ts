/** The keymaker's texts. They stand last in the English table, so that they win over any other text with the same key. */
export const keymaker = {
  role_keymaker_name: 'Keymaker',
  role_keymaker_description: 'At night, send another player your key. Once they have used it, their door stays locked and nobody can kill them that night.',
  chat_keymaker_key_sent: 'You sent your key on its way.',
  chat_keymaker_key_sent_success: 'Your key has arrived.',
  chat_keymaker_key_sent_fail: 'Your key did not arrive. You still have it.',
  chat_keymaker_key_activated: 'You turned the key. Your door is locked tonight.',
  chat_keymaker_key_used_1: 'Somebody rattled at your door, but the lock held.',
  chat_keymaker_key_used_2: 'You owe your life to the key of {0}.',
  chat_keymaker_player_protected: 'Your key has saved a life.',
  keymaker_use_key: 'Use key',
  keymaker_use_key_hint: 'Lock your door tonight? The key works only once.',
  role_keymaker_night_view: 'Who needs a locked door tonight?',
  role_keymaker_select_player: 'Choose a player to send your key to.',
} as const
