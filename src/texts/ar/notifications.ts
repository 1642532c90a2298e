/*
 * Supplies the Arabic reminder that calls a player back, and the help shown when push
 * notifications do not arrive.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The reminder title exists twice because the vocative "يا {0}" needs a name after it.
 * push_error_browser ends in a colon, so something has to follow it on screen.
 */
export const notifications: Table = {
  play_reminder_title: 'القرية تنتظرك',
  play_reminder_title_username: 'يا {0}، القرية تنتظرك',
  play_reminder_message: 'سُمع عواء عند طرف البرية. تعال واكتشف صاحبه.',
  push_error_title: 'الإشعارات لا تصل',
  push_error_retry: 'أعد المحاولة',
  push_error_blocked: 'توصل إليك الإشعارات دعوات المباريات والرسائل الخاصة فورًا، لكن متصفحك يحظرها.',
  push_error_browser: 'إن كنت تستخدم Brave ففعّل خدمات Google للإشعارات في إعداداته:',
  push_error_persists: 'إن استمرت المشكلة أو كنت لا تستخدم Brave فأخبرنا لنصلحها.',
}
