import {core, maybe, ServerError} from '~/base/http/requests'
import {number, text} from '~/base/record'
import {RoleCardsMonthlyBundlePlayerProgress as Progress} from '~/shop/records/monthlyBundle'

const ownPremiumPrice = core.get('/purchasableItems/customGamesPremiumPrice', {}, maybe(number))
const giftPremiumPrice = core.get('/purchasableItems/customGamesPremiumPrice/{playerId}', {playerId: text}, maybe(number))

export const ApiClient = {
  getRolesCardsMonthlyBundleProgress: core.get('/roleCards/monthlyBundle', {}, maybe(Progress)),
  claimRolesCardsMonthlyBundleDay: core.post('/roleCards/monthlyBundle/claimDay', {}, maybe(Progress)),
  /** In gems; nothing where it is not sold to that player. */
  async getCustomGamePremiumPrice(playerId?: string) {
    try {
      return await (playerId ? giftPremiumPrice({playerId}) : ownPremiumPrice())
    } catch (error) {
      if (error instanceof ServerError && error.code === 404) return undefined
      throw error
    }
  },
}
