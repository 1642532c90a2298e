/*
 * Holds the texts of general dialogs, such as leaving the game or reloading after a resize, and
 * the names of the kinds of reward.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The reward names carry no `{0}`, so an amount has to be written beside them.
 */
export const dialogs: Table = {
  common_do_not_show_again: 'Não mostrar de novo',
  common_search: 'Buscar',
  dialog_nothing_found: 'Nada com esse nome',
  exit_game_exit: 'Sair',
  exit_game_description: 'Sair de {0} por enquanto? A vila estará aqui quando você voltar.',
  window_size_change_title: 'Janela nova, layout novo?',
  window_size_changed_description: 'Sua janela mudou muito. Recarregue e a vila se ajusta.',

  reward_background: 'Fundo',
  reward_battle_pass_coins: 'Moedas do passe de batalha',
  reward_emoji: 'Emoji',
  reward_gems: 'Gemas',
  reward_gold: 'Ouro',
  reward_loot_box: 'Baú',
  reward_profile_icon: 'Ícone de perfil',
  reward_role_card: 'Carta de papel',
  reward_roses: 'Rosas',
  reward_talisman: 'Talismã',
}
