import {config} from '~/base/config'
import {showAlert} from '~/base/modals'
import {strings} from '~/base/texts/strings'
import type {Talisman} from '~/core/records/talisman'
import {send} from '~/game/send'
import {paymentFor} from '~/inventory/operations/claiming'
import {setTalismanEquipped} from '~/inventory/operations/talismans'
import {purchase} from '~/shop/purchase/operations'

/** The game server reads the player's talismans again. */
export const reloadTalismans = () => void send('reload-talismans')

/** The game server is told only once the core server has the change; otherwise it could read the old state. */
export const switchTalisman = (talismanId: string, equip: boolean) =>
  setTalismanEquipped(talismanId, equip, reloadTalismans)

/** Large sums are asked about. */
export function buyTalismans(talisman: Talisman, count: number, onDone: () => void) {
  const payment = paymentFor(talisman, count)
  const confirm = payment.price >= config.confirmHugeClaimGoldCosts && {
    title: strings.confirm_claim,
    msg: strings.formatString(strings.confirm_claim_info, payment.price),
  }
  return purchase({...payment, confirm, onDone, errorMsg: strings.talismans_not_claimed})
}

export function showTalismanHelp(isRanked: boolean) {
  const paragraphs = [strings.common_talisman_help_1, strings.common_talisman_help_2, strings.common_talisman_help_3]
  if (isRanked) paragraphs.push(strings.talismans_not_enabled)
  return showAlert({
    title: strings.common_talismans,
    msg: paragraphs.join('\n\n'),
  })
}
