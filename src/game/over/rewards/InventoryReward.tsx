/*
 * Draws one awarded item in a small inventory cell and hands a preview of it to the caller when
 * pressed. The picture is chosen in order: a fixed one for the type, then the player's icon inside
 * an awarded border, then the general reward picture.
 */
import type {RewardPreview} from '~/base/modals'
import {useQuery} from '~/base/react'
import {RewardPicture, useShownReward} from '~/core/components/RewardPicture'
import {lookUp} from '~/core/records/byId'
import type {AwardedInventoryReward, RewardType} from '~/core/records/rewards'
import {profileIconBordersById} from '~/core/state/catalogue'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {InventoryItemCell} from '~/inventory/components/InventoryItemCell'
import {device} from '~/platform/current'
import {Picture} from '~/ui/pictures/Picture'
import {ProfileIconImage} from '~/ui/pictures/ProfileIcon'
import {styleConstants} from '~/ui/styleConstants'
import type {PictureName} from '~assets/out/pictures'

/**
 * Types left out here are no mistake for the type checker: they fall through to the border or to
 * RewardPicture.
 */
const pictures: {readonly [T in RewardType]?: PictureName} = {
  GEM: 'gem',
  GOLD: 'gold_pile_1',
  LOOT_BOX: 'loot_box_icon',
  CARD_LOOT_BOX: 'loot_box_cards_icon',
  ROLE_CARD_ABILITY_EXCHANGE_VOUCHER: 'role_card_ability_exchange_voucher',
  ROLE_CARD: 'role_card_single',
}
const ICON = 46

interface InventoryRewardProps {
  readonly reward: AwardedInventoryReward
  readonly handleRewardPressed: (reward: RewardPreview) => unknown
}
/** One thing that the game has brought. */
export function InventoryReward({reward, handleRewardPressed}: InventoryRewardProps) {
  const player = useQuery(KEY_PLAYER)
  // Later spreads win: the fields of toReward, which depend on the player's gender, replace those
  // of the record, and `type` is set last so that it is never undefined.
  const preview = {...reward.toObject(), ...reward.toReward(player?.gender).toObject(), type: reward.type ?? ''}
  const border = useQuery(state => lookUp(profileIconBordersById(state), reward.profileIconBorderId))
  const {title} = useShownReward(preview)
  const picture = reward.type && pictures[reward.type]
  // An item width of 100 gives 100 * 0.7 - 30 = 40, and a bordered icon then takes min(46, 24) =
  // 24. Widths below about 43 would make the size negative.
  const size = styleConstants.inventoryItemWidth(device.windowSize().width) * 0.7 - 30
  return (
    <InventoryItemCell
      small
      rarity="COMMON"
      handleClick={() => handleRewardPressed(preview)}
      amount={reward.amount}
      accessibilityLabel={title}
    >
      {picture ? (
        <Picture name={picture} size={size} />
      ) : border ? (
        <ProfileIconImage
          profileIconInfo={player?.profileIconInfo}
          size={Math.min(ICON, size * 0.6)}
          profileIconBorder={border}
        />
      ) : (
        <RewardPicture reward={preview} size={size} />
      )}
    </InventoryItemCell>
  )
}
