/*
 * Covers what can stand before the game: a crash, no connection, maintenance, new terms, and the
 * page names.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The terms message says “os” for the terms without naming them, so it only reads well beneath its
 * title.
 */
export const start: Table = {
  crashed_title: 'Algo deu errado',
  crashed_msg: 'Não deu para mostrar isto. A falha é nossa, e seu progresso está a salvo.',
  login_no_connection_hint: 'A vila não respondeu. Verifique sua conexão e tente de novo.',
  maintenance_mode_message: 'O ferreiro está consertando o portão. Ele abre de novo sozinho, quase sempre em até uma hora.',
  maintenance_mode_title: 'A vila está fechada',
  page_game: 'Partida',
  page_home: 'Início',
  page_welcome: 'Boas-vindas',
  terms_and_conditions_update_msg: 'Nós os escrevemos com palavras mais claras e incluímos as novidades. Dê uma olhada antes de continuar.',
  terms_and_conditions_update_title: 'Novos termos de uso',
  tos_show: 'Ler',
}
