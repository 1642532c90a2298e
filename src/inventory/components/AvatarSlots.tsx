/** The saved outfits: as pictures in wide windows and dialogs, as a column of numbers on phones. */
import {ScrollView, View, type StyleProp, type ViewStyle} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {introIds} from '~/intros/ids'
import {AvatarImage} from '~/inventory/components/AvatarImage'
import {StageButton} from '~/inventory/components/StageButton'
import {MODAL_CLAIM_AVATAR_SLOT} from '~/inventory/dialogIds'
import {toggleRandomAvatarSlot} from '~/inventory/operations/slots'
import {selectAvatarSlot} from '~/inventory/operations/visit'
import type {AvatarSlot} from '~/inventory/records/avatarSlot'
import {outfitsShowBackgrounds} from '~/inventory/state/outfit'
import {equippedBackground} from '~/inventory/state/inventory'
import {
  canBuyAvatarSlot,
  KEY_AVATAR_SLOT_PRICE,
  KEY_AVATAR_SLOTS,
  KEY_SELECTED_SLOT,
  playerHasLevelForRandomSlot,
} from '~/inventory/state/slots'
import {featureFlag} from '~/settings/featureFlags/state'
import {setting} from '~/settings/state'
import {Price} from '~/shop/purchase/Price'
import {costText} from '~/shop/purchase/state'
import {Touchable} from '~/ui/buttons/Touchable'
import {HintDot} from '~/ui/indicators/HintDot'
import {Card} from '~/ui/layout/Card'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedBackground} from '~/ui/pictures/ThemedBackground'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Positions count from 0 and names from 1: position 0 is shown as slot 1.
 */
const slotName = (position: number) => strings.formatString(strings.inventory_avatar_slot, position + 1)
/**
 * Gives an action and opens nothing by itself; the result has to be dispatched.
 */
const showClaimSlot = () => showModal(MODAL_CLAIM_AVATAR_SLOT)

interface SlotCellProps {
  slot: AvatarSlot
  isSelected: boolean
  /**
   * Blocks the press and fades the cell, independently of whether it is selected.
   */
  disabled?: boolean
  onPress: () => void
  /**
   * Comes last in the list of styles and so wins over the cell's own, including the selected and
   * disabled looks.
   */
  style?: StyleProp<ViewStyle>
}
/**
 * Draws one outfit and leaves to the caller what a press does and which cell is selected. It is
 * named by the slot's own number, whereas the lists below work with the position in the array, so
 * the two are expected to agree.
 */
export function SlotCell({slot, isSelected, disabled, onPress, style}: SlotCellProps) {
  const styles = useStyles()
  const hasBackgrounds = useQuery(featureFlag('avatarBackgroundsEnabled'))
  const equipped = useQuery(equippedBackground)
  const showsOwn = useQuery(outfitsShowBackgrounds)
  // The outfit's own background is taken only while outfits show theirs; if that is off, or the
  // outfit has none, the equipped one steps in. The feature flag is separate and decides whether
  // any background is drawn.
  const background = (showsOwn ? slot.background : undefined) ?? equipped
  return (
    <Touchable
      accessibilityLabel={slotName(slot.slot)}
      aria-pressed={isSelected}
      disabled={disabled}
      onPress={onPress}
      style={[styles.cell, isSelected && styles.selected, disabled && styles.disabled, style]}
    >
      {hasBackgrounds && <ThemedBackground small background={background} />}
      <AvatarImage avatar={slot.asAvatar()} width="70%" height="94%" />
    </Touchable>
  )
}

export function RandomSlotButton() {
  const dispatch = useDispatch()
  // Turned into a boolean, so a setting without a value counts as off.
  const isOn = !!useQuery(setting('randomAvatarSlot'))
  return (
    <StageButton
      label={strings.inventory_random_avatar_slot_title}
      icon="random"
      isOn={isOn}
      onPress={() => dispatch(toggleRandomAvatarSlot())}
    />
  )
}

/**
 * What both layouts need, read in one place so that they agree on the selection and on which extra
 * buttons appear. The price is not included, as only the list with pictures shows it.
 */
function useSlots() {
  const slots = useQuery(KEY_AVATAR_SLOTS)
  // A position in `slots`, compared with the index while the cells are drawn.
  const selected = useQuery(KEY_SELECTED_SLOT)
  const canBuy = useQuery(canBuyAvatarSlot)
  const canBeRandom = useQuery(playerHasLevelForRandomSlot)
  return {slots, selected, canBuy, canBeRandom}
}

export function AvatarsList() {
  const dispatch = useDispatch()
  const styles = useStyles()
  const {slots, selected, canBuy, canBeRandom} = useSlots()
  // Read before the early return below, because React needs the same hooks in the same order at
  // each render. A price of 0 leaves out the visible price, but the label for screen readers still
  // has its cost text.
  const price = useQuery(KEY_AVATAR_SLOT_PRICE)
  // Covers slots that have not been loaded as well as an empty list: in both cases the whole card
  // is left out, with the buy and random buttons.
  if (!slots?.length) return null
  return (
    <Card flush style={styles.card}>
      <View style={styles.head}>
        <ThemedText variant="heading" role="heading">
          {strings.common_avatars}
        </ThemedText>
        {canBeRandom && <RandomSlotButton />}
      </View>
      <ScrollView contentContainerStyle={styles.cells}>
        {slots.map((slot, position) => (
          <SlotCell
            key={position}
            slot={slot}
            isSelected={position === selected}
            onPress={() => dispatch(selectAvatarSlot(position))}
          />
        ))}
        {canBuy && (
          <Touchable
            accessibilityLabel={listText([
              strings.inventory_buy_avatar_slot_title,
              costText({price, currency: 'roses'}),
            ])}
            onPress={() => dispatch(showClaimSlot())}
            style={[styles.cell, styles.buy]}
          >
            <ThemedIcon name="plus" size={26} accent />
            {price > 0 && <Price price={price} currency="roses" />}
          </Touchable>
        )}
      </ScrollView>
    </Card>
  )
}

/**
 * Offers the same choices as AvatarsList in little space: numbers in place of pictures, and buying
 * without a price on the button, though the same dialog opens. The hint dot sits at position 1,
 * the button numbered 2, so a player with a single slot does not get it.
 */
export function AvatarSlotsSelector() {
  const dispatch = useDispatch()
  const styles = useStyles()
  const {slots, selected, canBuy, canBeRandom} = useSlots()
  // Stands after all hooks; moved above them, it would change their number once the slots arrive.
  if (!slots?.length) return null
  return (
    <ScrollView showsVerticalScrollIndicator={false} style={styles.column} contentContainerStyle={styles.numbers}>
      {slots.map((_, position) => (
        <StageButton
          key={position}
          label={slotName(position)}
          text={String(position + 1)}
          isOn={position === selected}
          onPress={() => dispatch(selectAvatarSlot(position))}
        >
          {position === 1 && <HintDot introId={introIds.AVATAR_SLOT_VISITED} containerStyle={styles.dot} />}
        </StageButton>
      ))}
      {canBuy && (
        <StageButton
          label={strings.inventory_buy_avatar_slot_title}
          icon="plus"
          onPress={() => dispatch(showClaimSlot())}
        />
      )}
      {canBeRandom && <RandomSlotButton />}
    </ScrollView>
  )
}

/**
 * Defined below the components that use it, which works because they call it while rendering,
 * after the module has been evaluated. The mark of a selected cell is a colored border of
 * unchanged width and a shadow around it, so selecting does not shift the neighbors. The column is
 * positioned absolutely and takes its place from the nearest positioned parent.
 */
const useStyles = themedStyles(({look}) => ({
  card: {maxHeight: '36%', paddingBottom: 10},
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 54,
    paddingHorizontal: 14,
  },
  cells: {flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingHorizontal: 12, paddingVertical: 3},
  cell: {
    width: 96,
    height: 96,
    alignItems: 'center',
    justifyContent: 'flex-end',
    overflow: 'hidden',
    borderWidth: 3,
    borderRadius: 14,
    borderColor: look.line,
    backgroundColor: look.well,
  },
  selected: {borderColor: look.accent, boxShadow: `0px 0px 0px 2px ${look.accent}`},
  disabled: {opacity: 0.4},
  buy: {justifyContent: 'center', gap: 6, borderStyle: 'dashed'},
  column: {position: 'absolute', top: 0, bottom: 0, start: 0},
  numbers: {gap: 4, paddingHorizontal: 10, paddingVertical: 6},
  dot: {position: 'absolute', right: 0, bottom: 0},
}))
