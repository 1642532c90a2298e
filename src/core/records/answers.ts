/** Answers that hold several records, or a few plain values. */
import {any, flag, isPlain, list, number, one, or, record, table, text, type PlainObject} from '~/base/record'
import {role} from '~/roles/records/all'
import {BattlePass, BattlePassSeason} from '~/shop/records/battlePass'
import {GemShopSale, RotatingLimitedOffer} from '~/shop/records/offers'

export class BattlePassAndSeason extends record({
  battlePassSeason: one(BattlePassSeason),
  battlePass: one(BattlePass),
}) {}
export class RotatingOffers extends record({
  offers: or(list(one(RotatingLimitedOffer)), []),
  gemShopSale: one(GemShopSale),
}) {
  /** An answer without a list does not mean that every offer has ended. */
  static override fromObject<R>(this: new (object?: object) => R, object: unknown): R | undefined {
    return isPlain(object) && Array.isArray(object.offers) ? new this(object) : undefined
  }
}
/** What a spin of the golden wheel costs, and the gold that it can bring. */
export class GoldenWheelConditions extends record({
  costInRoses: or(number, 0),
  minimumGold: or(number, 0),
  maximumGold: or(number, 0),
}) {}

export class HiddenAndFavoriteItemIds extends record({
  hiddenItemIds: or(list(text), []),
  favoriteItemIds: or(list(text), []),
}) {}
/** The ladder of rewards for friends who came through the player's link, and how many have finished it. */
export class FriendsInvitationRewards extends record({
  friendInvitationRewards: or(list(any<PlainObject>()), []),
  finished: or(number, 0),
}) {}

/** A game that the player has left and can come back to. */
export class RunningGame extends record({gameId: text, gameMode: text, isAlive: flag, role, isDrafting: flag}) {}
export class GameIdsOfPlayers extends record({gameIds: or(table(text), {})}) {}
/** The seat of `playerId`, who has left the game, is kept for this player for a moment. */
export class ReservedHeroGame extends record({gameId: text, playerId: text, gameMode: text}) {}
/** In the player's language. */
export class GameModeTexts extends record({gameModeName: text, description1: text, description2: text}) {}
