/*
 * German texts for choosing a player at night, flat in one object and covering fewer keys than the
 * English table of the same name.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The numbers of the placeholders are fixed by the key, not by their place in the sentence. In
 * seer_result_name_and_role the player is {0} and the role {1}; in seers_role_known_hint it is the
 * other way round, so {1} rightly comes first there.
 */
export const roleActions: Table = {
  role_night_no_action: 'Schlaf gut. Morgen braucht das Dorf deine Stimme.',
  role_seat_choose: '{0} wählen',
  role_seat_protect: '{0} schützen',
  role_seat_take_back: 'Zurücknehmen: {0}',
  role_seer_select_target: 'Tippe auf jemanden, um die Rolle zu erfahren.',
  seer_result_name_and_role: 'Du hast {0} angeschaut und gesehen: {1}',
  seers_role_known_hint: '{1} hat kein Geheimnis mehr vor dir: {0}. Trotzdem hinschauen?',
  seers_checked_before_hint: 'Diesen Spieler hast du schon angeschaut. Noch einmal?',
  role_doctor_select_target: 'Tippe auf jemanden, um ihn heute Nacht am Leben zu halten.',
  role_doctor_selected_target: '{0} ist heute Nacht bei dir sicher. Tippe auf jemand anderen, um dich umzuentscheiden.',
  role_bodyguard_select_target: 'Tippe auf jemanden, um vor seiner Tür Wache zu stehen.',
  role_bodyguard_selected_target: 'Du stehst Wache für {0}. Wer kommt, trifft zuerst auf dich.',
  role_bodyguard_protections_left: 'Angriffe, die du überlebst',
}
