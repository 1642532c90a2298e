/*
 * Prompts players for their night action and confirms the choice, for the seer, doctor and
 * bodyguard.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The seer's texts number their values differently: seer_result_name_and_role has the player in
 * {0} and the role in {1}, seers_role_known_hint has the role in {0} and the player in {1}.
 */
export const roleActions: Table = {
  role_night_no_action: 'Durma bem. Amanhã a vila precisa da sua voz.',
  role_seat_choose: 'Escolher {0}',
  role_seat_protect: 'Proteger {0}',
  role_seat_take_back: 'Desfazer: {0}',

  role_seer_select_target: 'Toque em um jogador para saber o papel dele.',
  seer_result_name_and_role: 'Você olhou para {0} e viu: {1}',
  seers_role_known_hint: '{1} não tem segredos para você: {0}. Olhar mesmo assim?',
  seers_checked_before_hint: 'Você já olhou para este jogador. Olhar de novo?',

  role_doctor_select_target: 'Toque em um jogador para mantê-lo vivo esta noite.',
  role_doctor_selected_target: '{0} está a salvo com você esta noite. Toque em outro jogador para mudar de ideia.',
  role_bodyguard_select_target: 'Toque em um jogador para ficar de guarda na porta dele.',
  role_bodyguard_selected_target: 'Você está de guarda para {0}. Quem vier encontra você primeiro.',
  role_bodyguard_protections_left: 'Ataques que você aguenta',
}
