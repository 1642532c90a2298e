/*
 * Words the steps of a purchase in Spanish, from the question before it to a payment whose goods
 * have not arrived.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The cost and balance texts name no unit, so the value put into {0} has to bring its own. For
 * roses the braces choose the form: 1 gives '1 rosa', 3 gives '3 rosas'. The last two texts differ
 * in whether the receipt could be stored; only the second asks to keep the game open.
 */
export const purchase: Table = {
  inventory_buy_this_item: '¿Quieres comprarlo?',
  inventory_not_enough_roses_title: 'No tienes suficientes rosas.',
  inventory_not_enough_roses_2: 'Solo puedes gastar las rosas que te han regalado. Tienes {0|# rosa|# rosas} para regalar.',
  purchase_not_enough_coins: 'No tienes suficientes monedas del pase de batalla.',
  purchase_costs: 'Cuesta {0}.',
  purchase_you_have: 'Tienes {0}.',
  purchase_done: 'Comprado.',
  purchase_get_gems: 'Conseguir gemas',
  purchase_failed_title: 'La compra ha fallado',
  purchase_store_failed: 'No se ha podido abrir la tienda. Si tu navegador ha bloqueado su ventana, permítela y vuelve a intentarlo.',
  purchase_not_delivered_title: 'Pagado, pero aún sin entregar',
  purchase_not_delivered: 'Tu recibo queda guardado en este dispositivo. Lo reintentaremos cada vez que vuelvas al inicio.',
  purchase_not_delivered_or_stored: 'Este dispositivo está lleno y no pudo guardar tu recibo. Deja el juego abierto: lo reintentaremos cada vez que vuelvas al inicio.',
}
