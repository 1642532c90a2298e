/*
 * German texts for a role that sends its key to another player, following the key from sending
 * through arrival or failure to its use at the door.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The sender and the receiver read different lines: a failed delivery tells the sender that the
 * key is kept, while chat_keymaker_key_used_2 thanks the sender by name through {0}. The key works
 * for one night only, and the description and the hint both have to keep saying so.
 */
export const keymaker: Table = {
  role_keymaker_name: 'Schlüsselmacher',
  role_keymaker_description: 'Schick nachts einem anderen Spieler deinen Schlüssel. Hat er ihn benutzt, bleibt seine Tür zu, und niemand kann ihn in dieser Nacht töten.',
  chat_keymaker_key_sent: 'Dein Schlüssel ist unterwegs.',
  chat_keymaker_key_sent_success: 'Dein Schlüssel ist angekommen.',
  chat_keymaker_key_sent_fail: 'Dein Schlüssel ist nicht angekommen. Du hast ihn noch.',
  chat_keymaker_key_activated: 'Du hast den Schlüssel umgedreht. Deine Tür ist heute Nacht zu.',
  chat_keymaker_key_used_1: 'Jemand hat an deiner Tür gerüttelt, aber das Schloss hat gehalten.',
  chat_keymaker_key_used_2: 'Du verdankst dein Leben dem Schlüssel von {0}.',
  chat_keymaker_player_protected: 'Dein Schlüssel hat ein Leben gerettet.',
  keymaker_use_key: 'Abschließen',
  keymaker_use_key_hint: 'Deine Tür heute Nacht abschließen? Der Schlüssel passt nur einmal.',
  role_keymaker_night_view: 'Wer braucht heute Nacht eine verschlossene Tür?',
  role_keymaker_select_player: 'Wähl jemanden, dem du deinen Schlüssel schickst.',
}
