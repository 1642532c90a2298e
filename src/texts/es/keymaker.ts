/*
 * Tells both sides of the key's story in Spanish: the player who sends it at night, and the one
 * who receives it and may lock a door with it.
 */
import type {Table} from '~/base/texts/strings'

/**
 * A failed delivery leaves the key with its sender, and the text says so. In
 * chat_keymaker_key_used_2 the {0} is the sender, since the saved player is the one reading.
 */
export const keymaker: Table = {
  role_keymaker_name: 'Amo de llaves',
  role_keymaker_description: 'De noche, envía tu llave a otro jugador. Cuando la use, su puerta quedará cerrada y nadie podrá matarlo esa noche.',
  chat_keymaker_key_sent: 'Tu llave está en camino.',
  chat_keymaker_key_sent_success: 'Tu llave ha llegado.',
  chat_keymaker_key_sent_fail: 'Tu llave no ha llegado. Sigues teniéndola.',
  chat_keymaker_key_activated: 'Has girado la llave. Tu puerta está cerrada esta noche.',
  chat_keymaker_key_used_1: 'Alguien ha forcejeado con tu puerta, pero la cerradura ha aguantado.',
  chat_keymaker_key_used_2: 'Debes la vida a la llave de {0}.',
  chat_keymaker_player_protected: 'Tu llave ha salvado una vida.',
  keymaker_use_key: 'Usar la llave',
  keymaker_use_key_hint: '¿Cerrar tu puerta esta noche? La llave solo sirve una vez.',
  role_keymaker_night_view: '¿Quién necesita una puerta cerrada esta noche?',
  role_keymaker_select_player: 'Elige a quién enviar tu llave.',
}
