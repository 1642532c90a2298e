/*
 * Spanish prompts for a role's night action: choosing a seat, confirming or undoing the choice,
 * and reading what was learnt.
 */
import type {Table} from '~/base/texts/strings'

/**
 * Mind the order of values: seer_result_name_and_role takes the player as {0} and the role as {1},
 * while seers_role_known_hint takes the role as {0} and the player as {1}.
 * role_bodyguard_protections_left is a label without a number, so the count has to be shown beside
 * it.
 */
export const roleActions: Table = {
  role_night_no_action: 'Duerme bien. Mañana la aldea necesitará tu voz.',
  role_seat_choose: 'Elegir a {0}',
  role_seat_protect: 'Proteger a {0}',
  role_seat_take_back: 'Deshacer: {0}',

  role_seer_select_target: 'Toca a un jugador para conocer su rol.',
  seer_result_name_and_role: 'Has mirado a {0} y has visto: {1}',
  seers_role_known_hint: '{1} no tiene secretos para ti: {0}. ¿Mirar de todos modos?',
  seers_checked_before_hint: 'Ya has mirado a este jugador. ¿Mirar otra vez?',

  role_doctor_select_target: 'Toca a un jugador para mantenerlo con vida esta noche.',
  role_doctor_selected_target: '{0} está a salvo contigo esta noche. Toca a otro jugador si cambias de idea.',
  role_bodyguard_select_target: 'Toca a un jugador para hacer guardia ante su puerta.',
  role_bodyguard_selected_target: 'Haces guardia por {0}. Quien venga se topará primero contigo.',
  role_bodyguard_protections_left: 'Ataques que puedes resistir',
}
