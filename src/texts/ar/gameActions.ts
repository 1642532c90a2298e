/*
 * Explains in Arabic why a player cannot reach or enter a game, and carries the yule wolf's voting
 * hint.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The game_refused_ entries give one reason each, while game_unreachable_ covers a server that
 * does not answer and suggests another network. None has a slot, so they can be shown exactly as
 * stored.
 */
export const gameActions: Table = {
  game_error_game_connection_lost: 'الطريق إلى مباراتك مقطوع.',
  game_unreachable_title: 'تعذّر الوصول إلى مباراتك',
  game_unreachable_msg: 'خادم اللعب لا يجيب. بعض الشبكات تحجب اتصالات اللعب: جرّب شبكة أخرى، مثل بيانات الهاتف.',
  game_unreachable_keep_trying: 'متابعة المحاولة',
  game_refused_kicked: 'طلب منك المضيف مغادرة الردهة.',
  game_refused_password: 'كلمة المرور هذه لا تفتح هذا الباب.',
  game_refused_full: 'كل مقاعد هذه الطاولة مشغولة.',
  game_refused_gone: 'انتهت هذه المباراة أو مضت من دونك.',
  game_refused_outdated: 'تتطلب هذه المباراة إصدارًا أحدث من Brindlemoor. حدّث من فضلك.',
  role_yule_wolf_hint_blocked_title: 'ذئب الميلاد يراقب',
  role_yule_wolf_hint_blocked_wolf_msg: 'الشرائط لا تقيّد مستذئبًا. لكن المقيّدين معك يراقبون تصويتك.',
}
