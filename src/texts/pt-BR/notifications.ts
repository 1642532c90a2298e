/*
 * Words the reminder to come back and play, and the help for push notifications that do not
 * arrive.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The reminder's title exists twice, so that a missing name does not leave a stray comma before
 * the sentence.
 */
export const notifications: Table = {
  play_reminder_title: 'A vila espera por você',
  play_reminder_title_username: '{0}, a vila espera por você',
  play_reminder_message: 'Ouviram uivos na beira do brejo. Venha descobrir quem foi.',
  push_error_title: 'As notificações não chegam',
  push_error_retry: 'Tentar de novo',
  push_error_blocked: 'Com as notificações push, você recebe convites e mensagens privadas na hora. Infelizmente, seu navegador as bloqueia.',
  push_error_browser: 'Se você usa o Brave, ative os serviços do Google para mensagens push nas configurações:',
  push_error_persists: 'Se o problema continuar ou você não usar o Brave, avise a gente para podermos corrigir :)',
}
