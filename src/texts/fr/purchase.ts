/*
 * Guides a buyer in French through the price, the balance, the failures and a delivery that is
 * still owed.
 */
import type {Table} from '~/base/texts/strings'

/**
 * purchase_not_delivered says the receipt is kept on the device, so it is true only after storing
 * it has worked; otherwise the text below it applies. Costs and balances need a value with its
 * unit, such as '5 gemmes' for 'Tu as 5 gemmes.' The rose count brings its own noun.
 */
export const purchase: Table = {
  inventory_buy_this_item: 'Veux-tu acheter ceci ?',
  inventory_not_enough_roses_title: 'Tu n’as pas assez de roses.',
  inventory_not_enough_roses_2: 'Seules les roses qu’on t’a offertes peuvent être dépensées. Tu as {0|# rose|# roses} à offrir.',
  purchase_not_enough_coins: 'Tu n’as pas assez de pièces du passe de combat.',
  purchase_costs: 'Cela coûte {0}.',
  purchase_you_have: 'Tu as {0}.',
  purchase_done: 'C’est acheté.',
  purchase_get_gems: 'Obtenir des gemmes',
  purchase_failed_title: 'L’achat a échoué',
  purchase_store_failed: 'Impossible d’ouvrir le magasin. Si ton navigateur a bloqué sa fenêtre, autorise-la et réessaie.',
  purchase_not_delivered_title: 'Payé, mais pas encore livré',
  purchase_not_delivered: 'Ton reçu est gardé sur cet appareil. Nous réessaierons chaque fois que tu reviendras à l’accueil.',
  purchase_not_delivered_or_stored: 'Cet appareil est plein et n’a pas pu garder ton reçu. Laisse le jeu ouvert : nous réessaierons chaque fois que tu reviendras à l’accueil.',
}
