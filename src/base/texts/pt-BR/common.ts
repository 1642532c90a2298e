/*
 * Holds short texts for use all over the app: buttons, waiting, and what to say when something
 * fails.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The prefix of a key does not tell its table. `{0}` in `error_disk_space_full` is the one
 * placeholder.
 */
export const common: Table = {
  common_cancel: 'Cancelar',
  common_error: 'Algo deu errado',
  common_loading: 'Acordando a vila…',
  common_ok: 'OK',
  common_today: 'Hoje',
  common_try_again: 'Tentar de novo',
  dialog_not_loaded: 'Esta página não chegou. Recarregue para tentar de novo.',
  error_disk_space_full: '{0} não conseguiu salvar: não há mais espaço neste aparelho. Libere um pouco e tente de novo.',
  error_too_many_requests_msg: 'Calma! Espere um instante e tente de novo.',
  no_connection_headline: 'Nenhum caminho até a vila',
  reload_now: 'Recarregar',
  share_avatar_copied: 'Copiado',
}
