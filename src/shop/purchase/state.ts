/** What things are paid with inside the game: a row for each currency. */
import type {PriceCurrency} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {select, type Action, type Query} from '~/base/store'
import {numberText, sentences} from '~/base/texts/formats'
import {strings, type TextKey} from '~/base/texts/strings'
import {equippedRoseSkin, moneySpent, ownedGems, ownedGold, ownedRoses} from '~/inventory/state/inventory'
import type {ImageSource} from '~/platform/services'
import type {PictureName} from '~assets/out/pictures'
import {coinsSpent, KEY_BATTLE_PASS, KEY_BATTLE_PASS_SEASON} from '~/shop/battlePass/state'

interface CurrencyInfo {
  /**
   * Compared with the price before paying, and with its own earlier value to tell whether a
   * payment went through.
   */
  readonly balance: Query<number>
  /**
   * Takes the price off the balance in the store. `sendPayment` dispatches it only when the answer
   * has left that balance unchanged.
   */
  readonly spent: (price: number) => Action
  readonly picture: Query<ImageSource>
  /** "12 gems" */
  readonly amountText: TextKey
  /**
   * Titles the shortage alert, and is the message when the server refuses for lack of money.
   */
  readonly shortageTitle: TextKey
}

/**
 * Looks the picture up once, when the module loads, so the query returns the same source each
 * time.
 */
const shipped = (name: PictureName) => {
  const source = pictureSource(name)
  return () => source
}
/**
 * Used while the state holds no season, or one without a coin picture.
 */
const plainCoin = shipped('battle_pass_coin')

/**
 * `satisfies` demands a row for each `PriceCurrency`, so a new currency without one does not
 * compile, while `as const` keeps the text keys literal.
 */
export const currencies = {
  gold: {
    balance: ownedGold,
    // Gold goes by `silverCount` here, as its picture goes by `silver_coin`.
    spent: price => moneySpent({name: 'silverCount', price}),
    picture: shipped('silver_coin'),
    amountText: 'currency_gold',
    shortageTitle: 'inventory_not_enough_gold_title',
  },
  gems: {
    balance: ownedGems,
    spent: price => moneySpent({name: 'gemCount', price}),
    picture: shipped('gem'),
    amountText: 'currency_gems',
    shortageTitle: 'common_not_enough_gems',
  },
  roses: {
    balance: ownedRoses,
    spent: price => moneySpent({name: 'roseCount', price}),
    picture: select([equippedRoseSkin], skin => skin.imageSourceSingle),
    amountText: 'currency_roses',
    shortageTitle: 'inventory_not_enough_roses_title',
  },
  battlePassCoins: {
    // These coins are read from the battle pass and have their own spending action. Without a
    // battle pass the balance is 0, so a price above 0 is a shortage and not an error.
    balance: state => KEY_BATTLE_PASS(state)?.coinCount ?? 0,
    spent: price => coinsSpent({price}),
    picture: state => KEY_BATTLE_PASS_SEASON(state)?.coinImageSource ?? plainCoin(),
    amountText: 'currency_coins',
    shortageTitle: 'purchase_not_enough_coins',
  },
} as const satisfies Record<PriceCurrency, CurrencyInfo>

export type Currency = PriceCurrency
export interface Cost {
  readonly price: number
  readonly currency: Currency
}

export const costText = ({price, currency}: Cost) =>
  strings.formatString(strings[currencies[currency].amountText], price)

/** For a screen reader: a balance changes silently. */
export const boughtText =
  (currency: Currency): Query<string> =>
  state => {
    // Reads the balance from the state it is given, so that state must be taken after the payment:
    // 100 gems less a price of 30 are announced as 70.
    const balance = costText({currency, price: currencies[currency].balance(state)})
    return sentences(strings.purchase_done, strings.formatString(strings.purchase_you_have, balance))
  }

/** The props of a dialog whose main button is a price. */
export const priceButton = ({price, currency}: Cost) => ({positiveBtnText: numberText(price), price, currency})
