/*
 * Supplies the German texts of the game screen: seat labels, day and phase names, the countdown,
 * the questions asked before leaving, and the notice for a restarting server.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The countdown slot holds two forms with # as the number: 1 gives "Noch 1 Sekunde" and 5 gives
 * "Noch 5 Sekunden". In the grid description {0} appears twice, so a single number serves both
 * rows and columns: 4 reads "4 Reihen und 4 Spalten". The leave messages depend on what the player
 * gives up: a seat during drafting, a team still fighting, a solo win, or rank points in a ranked
 * game. Showing the wrong one would misstate the cost of leaving.
 */
export const gameScreen: Table = {
  game_seat_empty: 'Platz {0}, frei',
  game_seat_dead: '{0}, tot',
  game_seat_vote: 'Für {0} stimmen',
  game_seat_voted: 'Stimme für {0} zurücknehmen',
  game_seat_profile: 'Profil von {0}',
  game_seat_off: 'weg',
  game_self_dead: 'Du bist tot',
  game_spectator_mark: 'Du schaust zu. Tippe, um das Dorf dahinter zu sehen.',
  lobby_chat_drafting_player_numbered: 'Spieler {0}',

  lobby_connecting: 'Verbinden …',
  game_day: 'Tag {0}',
  game_discussion: 'Reden',
  game_voting: 'Wahl',
  game_time_left: 'Noch {0|# Sekunde|# Sekunden}',
  rules_title: 'Regeln',

  game_leave_title: 'Spiel verlassen',
  game_leave_message: 'Willst du wirklich gehen?',
  game_leave_message_drafting: 'Gerade werden die Rollen gewählt. Gehst du jetzt, gibst du deinen Platz in diesem Spiel auf.',
  game_leave_surrender_headline: 'Aufgeben?',
  game_leave_surrender_message: 'Dein Team braucht dich noch. Gehst du jetzt, kämpft es ohne dich weiter.',
  game_leave_suicide_message_solo: 'Du bist noch im Spiel und kannst es ganz allein gewinnen.',
  game_leave_surrender_ban_message: 'Wer oft aufgibt, muss vor dem nächsten Spiel warten.',
  ranked_games_game_leave_surrender_message: 'Das ist ein Ranglistenspiel: Aufgeben kostet Rangpunkte.',

  tutorial_v2_leave: 'Das Übungsspiel verlassen? Du kannst auch gleich in ein echtes Spiel.',
  tutorial_v2_confirm_skip: 'Du bist mit dem Übungsspiel noch nicht fertig. In der Hilfe findest du es wieder. Überspringen?',

  server_restarting_title: 'Das Dorf wird umgebaut',
  server_restarting_msg: 'Dieser Spielserver muss neu beginnen, und dein Spiel mit ihm. Das tut uns leid! Bitte nimm diesen Hut von uns an.',
  server_restarting_claimed: 'Der Hut gehört dir. Bis zum nächsten Spiel!',

  crazy_game_mode_row_wars_description: 'Es gibt {0} Reihen, und jede ist ein Team. Deins ist die Reihe, in der du sitzt: Hilf ihr, als letzte übrig zu bleiben.',
  crazy_game_mode_grid_wars: 'Krieg der Felder',
  crazy_game_mode_grid_wars_description: 'Es gibt {0} Reihen und {0} Spalten. An einem Tag ist deine Reihe dein Team, am nächsten deine Spalte.',

  left_players: 'Gegangen',
  players_hide: 'Liste schließen',
  players_off: '(weg)',
  custom_games_kick_msg: '{0} aus der Lobby entfernen?',
}
