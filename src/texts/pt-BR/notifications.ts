import type {Table} from '~/base/texts/strings'

export const notifications: Table = {
  notifications_turn_on: 'Ativar notificações',
  play_reminder_title: 'A vila espera por você',
  play_reminder_title_username: '{0}, a vila espera por você',
  play_reminder_message: 'Ouviram uivos na beira do brejo. Venha descobrir quem foi.',
}
