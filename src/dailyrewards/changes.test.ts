/*
 * Describes two claims, each made by opening a dialog and pressing its button, with the request it
 * must send. Both rows share the preparation, the loads to compare with, and the part of the state
 * that counts: the calendar, the gold and the owned avatar items.
 */
import {showModal} from '~/base/modals'
import {strings} from '~/base/texts/strings'
import {MODAL_DAILY_REWARD} from '~/dailyrewards/dialogIds'
import {getDailyRewards} from '~/dailyrewards/operations'
import {KEY_DAILY_REWARDS} from '~/dailyrewards/state'
import {MODAL_VETERAN_BADGE} from '~/dashboard/dialogIds'
import {loadInventory} from '~/inventory/operations/inventory'
import {ownedAvatarItemIds, ownedGold} from '~/inventory/state/inventory'
import {READY_PLAYER} from '../../server/auth/accounts.ts'
import {villagers} from '../../server/core/villagers.ts'
import {loads, testChanges, type ChangeRow} from '../../tests/changes'

const calendar: Pick<ChangeRow, 'prepare' | 'load' | 'shows'> = {
  prepare({world, dispatch}) {
    // The badge is for years of playing, so the account has to be an old one.
    villagers(world).find(READY_PLAYER.id)!.profile.creationTime = '2020-05-01T12:00:00.000Z'
    // Puts the calendar into the store before a dialog opens.
    return dispatch(getDailyRewards())
  },
  load: loads(getDailyRewards(), loadInventory()),
  // The answer to a claim names its reward, too.
  shows: state => [KEY_DAILY_REWARDS(state)?.copy({claimed: undefined}), ownedGold(state), ownedAvatarItemIds(state)],
}
testChanges({
  'claiming the reward of the day': {
    ...calendar,
    change: () => showModal(MODAL_DAILY_REWARD),
    press: strings.common_claim,
    request: 'POST /core/dailyRewards/claim',
  },
  'claiming the badge for years of playing': {
    ...calendar,
    change: () => showModal(MODAL_VETERAN_BADGE),
    press: strings.common_claim,
    request: 'POST /core/dailyRewards/veteranBadges',
  },
})
