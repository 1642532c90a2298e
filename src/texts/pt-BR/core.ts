/*
 * Words the refusals and short notices around friend requests, private messages, gifts, boosters
 * and calendars, along with the names of the two ranked leagues.
 */
import type {Table} from '~/base/texts/strings'

/**
 * calendar_too_many_description carries both number forms of its noun, parted by bars, with # for
 * the value: 1 reads “1 calendário” and 3 reads “3 calendários”. Both forms have to stay, singular
 * first.
 */
export const core: Table = {
  friends_new_requests: 'Pedidos de amizade',
  friends_pending: 'Esperando resposta',
  friends_privacy_friend_request_failed_title: 'Não procura amigos',
  friends_privacy_friend_request_failed_msg: 'Este jogador não aceita pedidos de amizade no momento.',
  banned_friend_request_failed_title: 'Não é possível',
  banned_friend_request_failed_message: 'Um de vocês está banido, então a amizade tem que esperar.',
  private_chat_error: 'Este jogador só aceita mensagens de amigos.',
  min_level_required: 'Você precisa do nível {0} para isso.',
  min_loyalty_tokens_description_error: 'Para isso você precisa de mais fichas de lealdade.',
  xp_booster_already_active_error: 'Já há um turbo ligado. Use o próximo quando ele acabar.',
  purchase_error_unable: 'Este jogador não pode receber o presente. Nada foi cobrado.',
  error_gifting_too_high_gem_ratio: 'No momento você não pode enviar presentes.',
  calendar_too_many_title: 'Calendários demais',
  calendar_too_many_description: 'Você pode ter {0|# calendário|# calendários} por vez. Abra antes os que já tem.',
  error_capture_screen: 'Não deu para fazer a imagem. Tente de novo.',
  ranked_league_standard: 'Liga padrão',
  ranked_league_advanced: 'Liga avançada',
}
