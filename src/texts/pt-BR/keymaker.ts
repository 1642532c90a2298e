/*
 * Tells the story of the key from both sides: it is sent at night, arrives or stays with its
 * sender, and is used once by the receiver to lock the door for that night.
 */
import type {Table} from '~/base/texts/strings'

/**
 * Only chat_keymaker_key_used_2 takes a value: {0} is the player whose key saved the reader.
 */
export const keymaker: Table = {
  role_keymaker_name: 'Mestre das chaves',
  role_keymaker_description: 'À noite, envie sua chave para outro jogador. Quando ele a usar, a porta dele fica trancada e ninguém pode matá-lo naquela noite.',
  chat_keymaker_key_sent: 'Sua chave está a caminho.',
  chat_keymaker_key_sent_success: 'Sua chave chegou.',
  chat_keymaker_key_sent_fail: 'Sua chave não chegou. Ela continua com você.',
  chat_keymaker_key_activated: 'Você girou a chave. Sua porta está trancada esta noite.',
  chat_keymaker_key_used_1: 'Alguém forçou sua porta, mas a fechadura aguentou.',
  chat_keymaker_key_used_2: 'Você deve a vida à chave de {0}.',
  chat_keymaker_player_protected: 'Sua chave salvou uma vida.',
  keymaker_use_key: 'Usar a chave',
  keymaker_use_key_hint: 'Trancar sua porta esta noite? A chave só funciona uma vez.',
  role_keymaker_night_view: 'Quem precisa de uma porta trancada esta noite?',
  role_keymaker_select_player: 'Escolha para quem enviar sua chave.',
}
