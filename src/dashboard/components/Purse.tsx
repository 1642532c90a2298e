/*
 * Gathers the three amounts from the store for CurrencyBar and decides where taps lead. Gems open
 * their section of the shop, and so does gold unless the caller passes a handler of its own.
 */
import type {StyleProp, ViewStyle} from 'react-native'
import {config} from '~/base/config'
import {NavigationService} from '~/base/navigation'
import {useQuery} from '~/base/react'
import {SCREEN_SHOP} from '~/base/screenIds'
import {equippedRoseSkin, ownedGems, ownedGold, ownedRoses, ownInventory} from '~/inventory/state/inventory'
import {ownLevel} from '~/core/state/ownPlayer'
import {CurrencyBar} from '~/ui/indicators/Currencies'

/** Gold, gems and roses; a tap leads to where there is more. Roses come with the level that can send them. */
export function Purse({
  onGoldPressed,
  onRosesPressed,
  ...layout
}: {
  style?: StyleProp<ViewStyle>
  onGoldPressed?: () => void
  /**
   * Has no default, unlike gold: without it the bar gets undefined.
   */
  onRosesPressed?: () => void
}) {
  const gold = useQuery(ownedGold)
  const gems = useQuery(ownedGems)
  const roses = useQuery(ownedRoses)
  const roseSkin = useQuery(equippedRoseSkin)
  // Roses already owned count below the level too: one rose is enough to show them, while at 0 the
  // level decides.
  const hasRoses = useQuery(state => ownLevel(state) >= config.minLevelForRoses) || roses > 0
  // Asked separately, since an amount of 0 would not tell an empty purse from an inventory that
  // has not come yet.
  const isKnown = useQuery(state => !!ownInventory(state))
  if (!isKnown) return null
  return (
    <CurrencyBar
      gold={gold}
      gems={gems}
      roses={hasRoses ? roses : undefined}
      roseSkin={roseSkin}
      handleGemsPressed={() => void NavigationService.push(SCREEN_SHOP, {section: 'gems'})}
      handleBuyGold={onGoldPressed ?? (() => void NavigationService.push(SCREEN_SHOP, {section: 'gold'}))}
      handleRosesPressed={onRosesPressed}
      {...layout}
    />
  )
}
