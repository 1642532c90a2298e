/*
 * Holds Spanish texts for dialogs, and the names of the rewards a player can get.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The rewards are bare nouns, without article or amount. `{0}` in the question about leaving
 * follows "Salir de", so it takes a name.
 */
export const dialogs: Table = {
  common_do_not_show_again: 'No volver a mostrar',
  common_search: 'Buscar',
  dialog_nothing_found: 'Nada con ese nombre',
  exit_game_exit: 'Salir',
  exit_game_description: '¿Salir de {0} por ahora? La aldea seguirá aquí cuando vuelvas.',
  window_size_change_title: '¿Ventana nueva, vista nueva?',
  window_size_changed_description: 'Tu ventana ha cambiado mucho. Recarga y la aldea se adaptará.',

  reward_background: 'Fondo',
  reward_battle_pass_coins: 'Monedas del pase de batalla',
  reward_emoji: 'Emoji',
  reward_gems: 'Gemas',
  reward_gold: 'Oro',
  reward_loot_box: 'Cofre',
  reward_profile_icon: 'Icono de perfil',
  reward_role_card: 'Carta de rol',
  reward_roses: 'Rosas',
  reward_talisman: 'Talismán',
}
