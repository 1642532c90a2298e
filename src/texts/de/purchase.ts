/*
 * German texts for paying, from the question before a purchase to the cases where the money is
 * gone but the goods are not there yet.
 */
import type {Table} from '~/base/texts/strings'

/**
 * {0|# Rose|# Rosen} holds the singular and the plural, with # where the number goes: “1 Rose”, “3
 * Rosen”. The price texts name no currency, so {0} has to bring its unit along. The two
 * undelivered texts differ in one promise: only the first may say that the receipt is stored on
 * the device.
 */
export const purchase: Table = {
  inventory_buy_this_item: 'Möchtest du das kaufen?',
  inventory_not_enough_roses_title: 'Du hast nicht genug Rosen.',
  inventory_not_enough_roses_2: 'Ausgeben kannst du nur Rosen, die andere dir geschenkt haben. Zum Verschenken hast du {0|# Rose|# Rosen}.',
  purchase_not_enough_coins: 'Du hast nicht genug Battle-Pass-Münzen.',
  purchase_costs: 'Es kostet {0}.',
  purchase_you_have: 'Du hast {0}.',
  purchase_done: 'Gekauft.',
  purchase_get_gems: 'Edelsteine holen',
  purchase_failed_title: 'Der Kauf hat nicht geklappt',
  purchase_store_failed: 'Der Store ließ sich nicht öffnen. Hat dein Browser das Fenster blockiert, erlaube es und versuch es noch einmal.',
  purchase_not_delivered_title: 'Bezahlt, aber noch nicht geliefert',
  purchase_not_delivered: 'Dein Beleg bleibt auf diesem Gerät gespeichert. Wir versuchen es jedes Mal wieder, wenn du zum Startbildschirm zurückkehrst.',
  purchase_not_delivered_or_stored: 'Dieses Gerät ist voll und konnte deinen Beleg nicht speichern. Lass das Spiel offen: Wir versuchen es jedes Mal wieder, wenn du zum Startbildschirm zurückkehrst.',
}
