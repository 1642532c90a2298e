/*
 * French texts for the night key, addressed in turn to the player who sends it and to the one
 * whose door it locks.
 */
import type {Table} from '~/base/texts/strings'

/**
 * Sending has two outcomes, and the failed one says that the key is still in hand. Turning the key
 * is a separate step for the receiver, and the hint warns that it works once.
 * chat_keymaker_key_used_2 names the sender in {0}.
 */
export const keymaker: Table = {
  role_keymaker_name: 'Maître des clés',
  role_keymaker_description: 'La nuit, envoie ta clé à un autre joueur. Une fois qu’il l’a utilisée, sa porte reste fermée et personne ne peut le tuer cette nuit-là.',
  chat_keymaker_key_sent: 'Ta clé est en route.',
  chat_keymaker_key_sent_success: 'Ta clé est arrivée.',
  chat_keymaker_key_sent_fail: 'Ta clé n’est pas arrivée. Tu l’as toujours.',
  chat_keymaker_key_activated: 'Tu as tourné la clé. Ta porte est fermée cette nuit.',
  chat_keymaker_key_used_1: 'Quelqu’un a secoué ta porte, mais la serrure a tenu.',
  chat_keymaker_key_used_2: 'Tu dois la vie à la clé de {0}.',
  chat_keymaker_player_protected: 'Ta clé a sauvé une vie.',
  keymaker_use_key: 'Fermer à clé',
  keymaker_use_key_hint: 'Fermer ta porte à clé cette nuit ? La clé ne sert qu’une fois.',
  role_keymaker_night_view: 'Qui a besoin d’une porte bien fermée cette nuit ?',
  role_keymaker_select_player: 'Choisis un joueur à qui envoyer ta clé.',
}
