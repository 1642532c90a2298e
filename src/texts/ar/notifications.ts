import type {Table} from '~/base/texts/strings'

export const notifications: Table = {
  notifications_turn_on: 'تفعيل الإشعارات',
  play_reminder_title: 'القرية تنتظرك',
  play_reminder_title_username: 'يا {0}، القرية تنتظرك',
  play_reminder_message: 'سُمع عواء عند طرف البرية. تعال واكتشف صاحبه.',
}
