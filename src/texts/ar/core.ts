/*
 * Supplies Arabic texts for requests that were turned down or have to wait, from friendships and
 * private messages to gifts, boosters and calendars, along with the two ranked league names.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The calendar limit lists its noun forms inside the slot, with # marking where the number goes.
 * One and two are spelled out as words, few covers counts such as 3 ("3 تقاويم"), and the
 * unlabelled last form serves counts such as 11 ("11 تقويمًا"). Titles pair with keys ending in
 * _msg, _message or _description, so take the suffix from the entry itself.
 */
export const core: Table = {
  friends_new_requests: 'طلبات صداقة',
  friends_pending: 'بانتظار الرد',
  friends_privacy_friend_request_failed_title: 'لا يبحث عن أصدقاء',
  friends_privacy_friend_request_failed_msg: 'لا يقبل هذا اللاعب طلبات الصداقة حاليًا.',
  banned_friend_request_failed_title: 'غير ممكن',
  banned_friend_request_failed_message: 'أحدكما موقوف، فلا يمكن أن تصبحا صديقين الآن.',
  private_chat_error: 'لا يستقبل هذا اللاعب الرسائل إلا من أصدقائه.',
  min_level_required: 'تحتاج إلى المستوى {0} لهذا.',
  min_loyalty_tokens_description_error: 'تحتاج إلى مزيد من رموز الولاء لهذا.',
  xp_booster_already_active_error: 'هناك معزِّز يعمل بالفعل. استخدم التالي حين ينتهي.',
  purchase_error_unable: 'لا يستطيع هذا اللاعب استلام الهدية. لم يُدفع شيء.',
  error_gifting_too_high_gem_ratio: 'لا يمكنك إرسال الهدايا حاليًا.',
  calendar_too_many_title: 'اكتملت التقاويم',
  calendar_too_many_description: 'يمكنك امتلاك {0|تقويم واحد|two:تقويمين|few:# تقاويم|# تقويمًا} في آن واحد. افتح ما لديك أولًا.',
  error_capture_screen: 'تعذّر التقاط الصورة. حاول مجددًا.',
  ranked_league_standard: 'الدوري العادي',
  ranked_league_advanced: 'الدوري المتقدم',
}
