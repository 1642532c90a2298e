/*
 * Supplies Arabic texts for the crash, connection, maintenance and new terms notices, and for
 * three page names.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The terms message and tos_show say only "them", a pronoun that refers to the terms named in the
 * title. Shown without that title, they lose their meaning.
 */
export const start: Table = {
  crashed_title: 'حدث خطأ ما',
  crashed_msg: 'تعذّر عرض هذا. الخطأ منا، وتقدّمك محفوظ.',
  login_no_connection_hint: 'لم تُجب القرية. تحقق من اتصالك وحاول مجددًا.',
  maintenance_mode_message: 'الحدّاد يصلح البوابة. ستُفتح من تلقاء نفسها، خلال ساعة في العادة.',
  maintenance_mode_title: 'القرية مغلقة',
  page_game: 'اللعبة',
  page_home: 'الرئيسية',
  page_welcome: 'أهلًا',
  terms_and_conditions_update_msg: 'صغناها بكلمات أوضح وأضفنا ما استجدّ. ألقِ نظرة عليها قبل أن تتابع.',
  terms_and_conditions_update_title: 'شروط استخدام جديدة',
  tos_show: 'اقرأها',
}
