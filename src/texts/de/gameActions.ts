/*
 * Tells the player in German why a game cannot be reached or joined, and adds the yule wolf's hint
 * about being watched while voting.
 */
import type {Table} from '~/base/texts/strings'

/**
 * A refusal and an unreachable server call for different action, so their texts are kept apart:
 * the refusals name a cause such as a wrong password or a full table, while game_unreachable_msg
 * proposes mobile data and game_unreachable_keep_trying offers to go on trying. The yule wolf
 * message addresses a werewolf and would give wrong information to other roles.
 */
export const gameActions: Table = {
  game_error_game_connection_lost: 'Der Weg zu deinem Spiel ist versperrt.',
  game_unreachable_title: 'Dein Spiel ist nicht erreichbar',
  game_unreachable_msg: 'Der Spielserver antwortet nicht. Manche Netzwerke sperren Spielverbindungen: Versuch es mit einem anderen, etwa mit mobilen Daten.',
  game_unreachable_keep_trying: 'Weiter versuchen',
  game_refused_kicked: 'Der Gastgeber hat dich gebeten, die Lobby zu verlassen.',
  game_refused_password: 'Dieses Passwort öffnet die Tür nicht.',
  game_refused_full: 'An diesem Tisch ist kein Stuhl mehr frei.',
  game_refused_gone: 'Dieses Spiel ist vorbei oder ohne dich weitergezogen.',
  game_refused_outdated: 'Für dieses Spiel brauchst du eine neuere Version von Brindlemoor. Bitte aktualisiere.',
  role_yule_wolf_hint_blocked_title: 'Der Julwolf schaut zu',
  role_yule_wolf_hint_blocked_wolf_msg: 'Einen Werwolf halten die Bänder nicht. Aber die anderen darin achten darauf, wie du abstimmst.',
}
