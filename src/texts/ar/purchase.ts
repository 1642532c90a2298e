/*
 * Supplies Arabic texts for buying with roses, coins or money, from the price to a payment whose
 * goods have not arrived.
 */
import type {Table} from '~/base/texts/strings'

/**
 * Rose forms are in the nominative ("وردتان"), as this sentence requires, so they cannot be copied
 * from a text in another case. purchase_failed_title is for a failed purchase; the not_delivered
 * texts say payment went through, and the _or_stored one asks the player to keep the game open
 * because the receipt was not saved.
 */
export const purchase: Table = {
  inventory_buy_this_item: 'أتريد شراء هذا؟',
  inventory_not_enough_roses_title: 'ليس لديك ورود كافية.',
  inventory_not_enough_roses_2: 'لا تُنفق إلا الورود التي أهداك إياها الآخرون. لديك {0|وردة واحدة|two:وردتان|few:# ورود|# وردة} للإهداء.',
  purchase_not_enough_coins: 'ليس لديك عملات كافية لتذكرة المعركة.',
  purchase_costs: 'الثمن {0}.',
  purchase_you_have: 'لديك {0}.',
  purchase_done: 'تم الشراء.',
  purchase_get_gems: 'احصل على جواهر',
  purchase_failed_title: 'فشل الشراء',
  purchase_store_failed: 'تعذّر فتح المتجر. إن منع متصفحك نافذته فاسمح بها وحاول مجددًا.',
  purchase_not_delivered_title: 'تم الدفع ولم يتم التسليم بعد',
  purchase_not_delivered: 'إيصالك محفوظ على هذا الجهاز. سنعيد المحاولة كلما عدت إلى الشاشة الرئيسية.',
  purchase_not_delivered_or_stored: 'هذا الجهاز ممتلئ ولم يتمكن من حفظ إيصالك. اترك اللعبة مفتوحة: سنعيد المحاولة كلما عدت إلى الشاشة الرئيسية.',
}
