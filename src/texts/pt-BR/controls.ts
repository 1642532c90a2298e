/*
 * Holds the Brazilian Portuguese wording for what surrounds a running game: night notices, the
 * role list, votes to start a game or end a debate, watching, host and voice buttons, emojis and
 * roses. It is one flat object typed as Table and has no logic of its own. A text is found by its
 * key, and the numbers in braces stand for values that are put in when it is shown. The keys and
 * the brace numbers are therefore what ties this table to the code that uses it, while the words
 * around them can be reworded freely.
 */
import type {Table} from '~/base/texts/strings'

/**
 * Placeholders go by number and not by their place in the sentence. roles_dead_of has {1} before
 * {0}, so with {0} = 12 and {1} = 3 it reads “Mortos: 3 de 12”, and roses_given_several puts the
 * count in {1} and the receiver in {0}. Renumbering them to match the word order would swap the
 * values. One and several are separate keys for roses: roses_pick_one has no placeholder,
 * roses_pick_several takes the number, and roses_to_all_from_player_once leaves out the {1}× that
 * roses_to_all_from_player shows.
 */
export const controls: Table = {
  roles_modal_all: 'Tudo',

  // The night
  night_asleep_title: 'Você dorme como uma pedra',
  night_asleep_msg: 'Alguém fez você dormir. Esta noite você não pode fazer nada.',
  night_concussed_title: 'Sua cabeça está girando',
  night_concussed_msg: 'Algo acertou você em cheio. Você não pode falar nem agir.',
  night_own_role: 'Mais sobre seu papel',
  night_pack_votes: 'Toque na sua presa. Quem tiver mais votos da alcateia não verá a manhã.',
  night_jailed: 'Você passa a noite atrás das grades. Ninguém pode ferir você, a não ser seu carcereiro.',
  night_blocked: 'Algo impede você de agir esta noite.',
  night_too_late: 'Tarde demais por hoje: o sol já vai nascer.',
  night_mood_1: 'A última lanterna se apaga. Em algum lugar, uma porta range.',
  night_mood_2: 'O vento virou. Os cães se calam, todos de uma vez.',
  night_mood_3: 'Patas no cascalho. Você puxa o cobertor um pouco mais para cima.',
  night_mood_4: 'Uma coruja chama duas vezes. Ninguém responde.',
  night_mood_5: 'Poucas janelas ainda têm luz. Uma delas é a sua.',
  day_dead_msg: 'Você morreu. Os outros mortos ouvem o que você escreve.',

  // Roles of the game
  ranked_lobby_roles_message: 'Os papéis de uma partida ranqueada são segredo até ela começar.',
  drafting_lobby_roles_message: 'Os papéis são escolhidos um a um quando a partida começa.',
  roles_in_game: 'Papéis desta partida',
  roles_dead_of: 'Mortos: {1} de {0}',
  roles_all_dead: 'Sem vida',
  roles_yours: 'Você',
  roles_random_excluded: 'Papéis aleatórios nunca viram: {0}',

  // Voting to start
  vote_to_start: 'Votar para começar',
  vote_to_start_remove_vote: 'Retirar meu voto',
  vote_to_start_info: 'Não precisa esperar a mesa encher. Com votos suficientes, a partida começa.',
  vote_to_start_required: 'Votos que faltam: {0}',
  vote_to_start_min_player: 'É preciso ter pelo menos {0} jogadores para a partida começar.',

  // Skipping the discussion
  vote_to_skip: 'Votar para encerrar o debate',
  vote_to_skip_take_back: 'Continuar falando',
  vote_to_skip_discussion_title: 'Chega de conversa?',
  vote_to_skip_discussion_msg: 'Você vota para encerrar o debate já e ir direto para a forca.',
  vote_to_skip_discussion_msg2: 'Ele acaba quando houver votos suficientes. Até lá, você pode mudar de ideia.',

  // Watching
  spectator_intro_msg: 'Você deixa seu lugar e assiste à partida de fora.',
  spectator_info_msg: 'Você pode ler o que os mortos dizem e falar com eles.',
  spectator_info_msg_maybe_no_death_chat: 'Você pode falar com os mortos, a não ser que o anfitrião tenha fechado o chat deles.',
  spectator_join_game_msg: 'Antes de a partida começar, você pode ocupar um lugar livre de novo.',

  // Other buttons
  admin_end_phase: 'Encerrar esta fase',
  admin_kill_dummies: 'Dispensar os bots',
  admin_all_vote: 'Fazer todos votarem em um jogador',
  voice_mute: 'Silenciar meu microfone',
  voice_unmute: 'Ligar meu microfone',
  voice_muted: 'Seu microfone está desligado',
  voice_connecting: 'Conectando sua voz…',
  hot_potato_pass: 'Passar a bomba',
  role_warden_eavesdrop: 'Escutar atrás da cela',
  role_sorcerer_chat_listen: 'Escutar a alcateia',
  chat_read: 'Ler o chat: {0}',

  // Emojis
  show_emojis_animations: 'Os emojis ficam parados nas suas partidas. Dá para mudar isso nas configurações.',
  emojis_play: 'Deixar que se mexam',
  emojis_pause: 'Manter parados',
  emoji_send: 'Enviar: {0}',
  emoji_mark: 'Favorito: {0}',

  // Roses
  roses_use_roses_single: 'Para um jogador',
  roses_use_roses_all: 'Para a mesa toda',
  roses_single_info: 'Escolha quem merece',
  roses_all_info: 'Uma para cada um',
  roses_have: 'Você tem {0}',
  roses_get_more: 'Obter mais: {0}',
  rose_trade_initiate: 'Propor uma troca',
  rose_trade_info: 'Você pede rosas e devolve a mesma quantidade.',
  roses_visibility: 'A rosa que você der agora fica entre você e quem a receber.',
  roses_too_many_players: 'Jogadores demais para um buquê inteiro',
  roses_to_player_from_player: '{0} para {1}',
  roses_to_all_from_player_once: '{0} para todos',
  roses_to_all_from_player: '{0} para todos ({1}×)',
  roses_pick_one: 'Para quem vai sua rosa?',
  roses_pick_several: 'Para quem vão suas {0} rosas?',
  roses_give_to: 'Dar uma rosa para {0}',
  roses_given: 'Uma rosa para {0}',
  roses_given_several: '{1} rosas para {0}',
  inventory_not_enough_gold_message2: 'Custa {0} de ouro.',
  roses_not_claimed: 'Não deu para comprar as rosas, e seu ouro continua seu. Tente de novo daqui a pouco.',
  confirm_claim: 'Tantas assim?',
  confirm_claim_info: 'Isso custa {0} {1}.',
}
