/*
 * French prompts for night actions, leading from the choice of a player to its confirmation or its
 * undoing.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The two seer texts number their values in opposite ways. With a role as {0} and a player as {1},
 * seers_role_known_hint reads correctly; the result text wants the player first. Swapping them
 * raises no error and merely shows a name where the role belongs.
 */
export const roleActions: Table = {
  role_night_no_action: 'Dors bien. Demain, le village aura besoin de ta voix.',
  role_seat_choose: 'Choisir {0}',
  role_seat_protect: 'Protéger {0}',
  role_seat_take_back: 'Annuler : {0}',

  role_seer_select_target: 'Touche un joueur pour connaître son rôle.',
  seer_result_name_and_role: 'Tu as regardé {0} et tu as vu : {1}',
  seers_role_known_hint: '{1} n’a plus de secret pour toi : {0}. Regarder quand même ?',
  seers_checked_before_hint: 'Tu as déjà regardé ce joueur. Encore une fois ?',

  role_doctor_select_target: 'Touche un joueur pour le garder en vie cette nuit.',
  role_doctor_selected_target: '{0} est en sécurité avec toi cette nuit. Touche un autre joueur pour changer d’avis.',
  role_bodyguard_select_target: 'Touche un joueur pour monter la garde devant sa porte.',
  role_bodyguard_selected_target: 'Tu montes la garde pour {0}. Qui viendra te trouvera d’abord.',
  role_bodyguard_protections_left: 'Attaques que tu peux encaisser',
}
