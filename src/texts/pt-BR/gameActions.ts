/*
 * Explains why a player cannot reach or enter a game, and warns a bound player about voting.
 */
import type {Table} from '~/base/texts/strings'

/**
 * No text here has a placeholder, so each must make sense without naming a player or a game. The
 * game_unreachable_ entries belong together as title, message and button.
 */
export const gameActions: Table = {
  game_error_game_connection_lost: 'O caminho até sua partida está bloqueado.',
  game_unreachable_title: 'Não dá para chegar à sua partida',
  game_unreachable_msg: 'O servidor de jogo não responde. Algumas redes bloqueiam conexões de jogo: tente outra, como os dados móveis.',
  game_unreachable_keep_trying: 'Continuar tentando',
  game_refused_kicked: 'O anfitrião pediu que você saísse da sala.',
  game_refused_password: 'Essa senha não abre esta porta.',
  game_refused_full: 'Todas as cadeiras desta mesa estão ocupadas.',
  game_refused_gone: 'Esta partida acabou ou seguiu sem você.',
  game_refused_outdated: 'Esta partida precisa de uma versão mais nova de Brindlemoor. Atualize, por favor.',
  role_yule_wolf_hint_blocked_title: 'O lobo natalino está de olho',
  role_yule_wolf_hint_blocked_wolf_msg: 'As fitas não seguram um lobisomem. Mas os outros amarrados observam como você vota.',
}
