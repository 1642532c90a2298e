/*
 * Guides a purchase from the question through missing funds to success, failure or a late
 * delivery.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The two undelivered texts differ in where the receipt is. Once stored on the device it outlasts
 * closing the game; if storing failed, the player is asked to keep the game open.
 */
export const purchase: Table = {
  inventory_buy_this_item: 'Quer comprar isto?',
  inventory_not_enough_roses_title: 'Você não tem rosas suficientes.',
  inventory_not_enough_roses_2: 'Só dá para gastar as rosas que outros deram a você. Você tem {0|# rosa|# rosas} para dar.',
  purchase_not_enough_coins: 'Você não tem moedas suficientes do passe de batalha.',
  purchase_costs: 'Custa {0}.',
  purchase_you_have: 'Você tem {0}.',
  purchase_done: 'Comprado.',
  purchase_get_gems: 'Obter gemas',
  purchase_failed_title: 'A compra falhou',
  purchase_store_failed: 'Não deu para abrir a loja. Se o navegador bloqueou a janela, permita-a e tente de novo.',
  purchase_not_delivered_title: 'Pago, mas ainda não entregue',
  purchase_not_delivered: 'Seu recibo fica guardado neste aparelho. Vamos tentar de novo sempre que você voltar à tela inicial.',
  purchase_not_delivered_or_stored: 'Este aparelho está cheio e não conseguiu guardar seu recibo. Deixe o jogo aberto: vamos tentar de novo sempre que você voltar à tela inicial.',
}
