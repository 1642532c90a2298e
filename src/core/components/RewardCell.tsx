/*
 * Draws one reward as a tile that can be pressed: a picture, its amount, a badge in the corner and
 * a strip for a caption. The reward is first made into a full preview, which feeds both the
 * picture and the modal that opens on a press. The tile keeps no state of its own; whether it is
 * next, highlighted, locked or already owned comes in through props, and these choose among the
 * themed styles.
 */
import type {ReactNode} from 'react'
import {View} from 'react-native'
import {type RewardPreview, showRewardPreviewModal} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {amountText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {RewardPicture} from '~/core/components/RewardPicture'
import {Touchable} from '~/ui/buttons/Touchable'
import {useIsLargeWindow} from '~/ui/layout/window'
import {colors} from '~/ui/palette'
import {Icon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {painted} from '~/ui/webStyle'

/**
 * The least that a cell needs. Rewards usually carry more, such as `avatarItemId`; those fields
 * are not named here, but the spread in `asPreview` passes them on, and the picture finds its item
 * by them.
 */
interface CellReward {
  readonly type?: string
  readonly amount: number
}
/**
 * A missing type becomes an empty string, which is no known kind of reward, so the picture falls
 * back to the chest of a surprise.
 */
export const asPreview = (reward: CellReward): RewardPreview => ({...reward, type: reward.type ?? ''})

/**
 * The main prize has 6 less padding above and below, which makes up for its picture being 12
 * larger: 9 + 48 + 9 and 3 + 60 + 3 are both 66. Change these numbers together, or the cells of a
 * row differ in height.
 */
const useStyles = themedStyles(({look}) => ({
  cell: {borderRadius: 14, borderWidth: 2, borderColor: look.line, overflow: 'hidden', backgroundColor: look.card},
  next: {borderColor: look.accent},
  highlighted: {borderColor: colors.cardRarityEpic, borderWidth: 4},
  window: {alignItems: 'center', paddingVertical: 9},
  grand: {paddingVertical: 3, ...painted('radial-gradient(circle, #ffd98acc, #ffd98a22)')},
  faded: {opacity: 0.55},
  amount: {
    position: 'absolute',
    bottom: 1,
    left: 2,
    paddingHorizontal: 5,
    borderRadius: 8,
    fontSize: 12,
    fontWeight: '800',
    color: 'white',
    backgroundColor: '#1b1f4b',
  },
  badge: {
    position: 'absolute',
    top: 3,
    right: 3,
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
  },
  caption: {minHeight: 24, alignItems: 'center', justifyContent: 'center', backgroundColor: look.well},
}))
/**
 * The keys are the allowed values of `badge` and also the names of the icons. A new key needs a
 * label as well, since everything but `lock` is read out as owned. `check` also fades the picture.
 */
const BADGES = {check: '#2f7d43', lock: '#5a4a86'} as const

interface RewardCellProps {
  reward: CellReward
  badge?: keyof typeof BADGES
  isNext?: boolean
  /**
   * Wins over `isNext` when both are set, because its style comes later in the list: the border
   * takes the epic colour and is 4 wide instead of 2.
   */
  highlight?: boolean
  /** The main prize of its row. */
  isGrand?: boolean
  /** In place of the reward's preview. */
  onPress?: () => unknown
  /** Of the picture; by the window's size when not given. */
  size?: number
  /** Stands on the strip below the picture; without any there is no strip. */
  children?: ReactNode
}

/** A reward of the pass, of its coin shop, of a day, a quest's stage, an invitation or a tier of honor. */
export function RewardCell({reward, badge, isNext, highlight, isGrand, onPress, children, ...props}: RewardCellProps) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  // A picture is 72 in a large window and 48 otherwise, unless the caller gives a size. The main
  // prize adds 12 to either, so 48 becomes 60.
  const size = props.size ?? (isLarge ? 72 : 48)
  // Runs only when no `onPress` is given; a caller's own handler replaces the preview and does not
  // come on top of it.
  const showPreview = () => dispatch(showRewardPreviewModal(asPreview(reward)))
  return (
    <Touchable
      aria-current={isNext ? 'step' : undefined}
      onPress={onPress ?? showPreview}
      style={[styles.cell, isNext && styles.next, highlight && styles.highlighted]}
    >
      <View style={[styles.window, isGrand && styles.grand]}>
        <RewardPicture
          reward={asPreview(reward)}
          size={isGrand ? size + 12 : size}
          style={badge === 'check' && styles.faded}
        />
        {reward.amount > 1 && <ThemedText style={styles.amount}>{amountText(reward.amount)}</ThemedText>}
        {badge && (
          <View
            role="img"
            accessibilityLabel={badge === 'lock' ? strings.challenges_battle_pass_required : strings.offer_owned}
            style={[styles.badge, {backgroundColor: BADGES[badge]}]}
          >
            <Icon name={badge} size={11} color="white" />
          </View>
        )}
      </View>
      {!!children && <View style={styles.caption}>{children}</View>}
    </Touchable>
  )
}
