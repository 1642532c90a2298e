/*
 * Shows a chest that the player taps to open or, when the route asks for redeeming, a chest below
 * the dialog for a voucher code. useChest owns the phase, the shown box and the items; the screen
 * draws them and passes taps back to it. Without items, the chest stands on the floor. Once there
 * are some, an open chest fades out, the haul takes the floor's place, and hints lead to where the
 * things went, until collect puts them away.
 */
import {useEffect, useEffectEvent} from 'react'
import {StyleSheet, View} from 'react-native'
import {hideModal, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_LOOTBOX, SCREEN_ROLE_CARDS_HUB, SCREEN_SHOP} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {introIds} from '~/intros/ids'
import {introWasVisited} from '~/intros/state'
import {showReceivedItems} from '~/inventory/operations/rewards'
import {ensureInventory} from '~/inventory/operations/inventory'
import {MODAL_REDEEM_VOUCHER} from '~/shop/dialogIds'
import {DrawScreen, useStageSize} from '~/shop/draws/DrawScreen'
import {Chest} from '~/shop/lootBoxes/Chest'
import {Haul} from '~/shop/lootBoxes/Haul'
import type {LootBoxOpenedItem} from '~/shop/lootBoxes/records'
import {useChest} from '~/shop/lootBoxes/useChest'
import {Motion} from '~/ui/animation/Motion'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {useSafeAreaSize} from '~/ui/layout/safeAreaSize'
import {useIsLowWindow} from '~/ui/layout/window'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'

const askForCode = () => showModal(MODAL_REDEEM_VOUCHER)
/**
 * Kinds for which no link to the inventory is offered. The undefined entry covers items without a
 * known kind, so that a missing type can be looked up here too.
 */
const NOT_IN_INVENTORY: readonly (string | undefined)[] = [
  'SILVER_PILE',
  'GEM',
  'LOOT_BOX',
  'ROLE_CARD',
  'OTHER',
  'DAILY_CHALLENGE_SHUFFLE_VOUCHER',
  undefined,
]
/**
 * Two places must agree on this: the hint area is at least this high, and the haul gets the stage
 * height less this, such as 600 - 64 = 536.
 */
const HINT_HEIGHT = 64
/**
 * Caps the floor on tall screens. The layout beside the code dialog replaces the cap with 100%, as
 * its style comes later in the array.
 */
const MAX_FLOOR_HEIGHT = 620
/** Half the height of the code dialog with its error, and a gap. */
const CODE_DIALOG_REACH = 140

/** The height that is free below the code dialog, which stands in the middle. A low window has none to speak of. */
function useRoomBelowDialog(isRedeem: boolean) {
  const {height} = useSafeAreaSize()
  const isLow = useIsLowWindow()
  // A safe height of 800 gives 400 - 140 = 260; one of 440 would give 80 and is raised to 100.
  // Undefined means that the chest need not make room for a dialog.
  return isRedeem && !isLow ? Math.max(height / 2 - CODE_DIALOG_REACH, 100) : undefined
}

/**
 * The title and the link form one touch target, so a tap on either runs onPress.
 */
function Hint({title, link, onPress}: {title: string; link: string; onPress: () => unknown}) {
  return (
    <Touchable onPress={onPress}>
      <Motion name="fadeInDown">
        <ThemedText variant="heading" style={styles.centred}>
          {title}
        </ThemedText>
        <ThemedText accent style={styles.link}>
          {link}
        </ThemedText>
      </Motion>
    </Touchable>
  )
}

/** Leads to where the new things are. Opening all boxes at once can give both items and cards. */
function ItemsHint({items}: {items: readonly LootBoxOpenedItem[]}) {
  const dispatch = useDispatch()
  // An avatar item with a compensation of 50 is dropped, as it was paid out instead; the same item
  // without one stays. The link hands on this filtered list, not all items.
  const newItems = items.filter(
    ({type, duplicateItemCompensationInSilver}) =>
      !NOT_IN_INVENTORY.includes(type) && !duplicateItemCompensationInSilver,
  )
  // Both hints can stand together. The second looks at the roleCard field rather than at the type,
  // just as LootBoxItem does when it chooses its card.
  return (
    <>
      {newItems.length > 0 && (
        <Hint
          title={strings.loot_box_you_got_items}
          link={strings.loot_box_go_to_inventory}
          onPress={() => dispatch(showReceivedItems(newItems))}
        />
      )}
      {items.some(item => item.roleCard) && (
        <Hint
          title={strings.loot_box_you_got_role_card_1}
          link={strings.loot_box_you_got_role_card_2}
          onPress={() => NavigationService.push(SCREEN_ROLE_CARDS_HUB, {showCards: true})}
        />
      )}
    </>
  )
}

/**
 * The step chooses only the icon and the label; the caller's onPress moves the index. An arrow
 * that cannot move stays in place, faint and disabled, so the chest between the two does not
 * shift.
 */
function Arrow({step, canMove, onPress}: {step: 1 | -1; canMove: boolean; onPress: () => void}) {
  return (
    <Touchable
      disabled={!canMove}
      onPress={onPress}
      accessibilityLabel={step > 0 ? strings.loot_box_next : strings.loot_box_previous}
      style={[styles.arrow, !canMove && styles.faint]}
    >
      <ThemedIcon name={step > 0 ? 'chevron-right' : 'chevron-left'} size={28} />
    </Touchable>
  )
}

function goToShop() {
  // Going back is tried first, so that a shop already in the history is not stacked a second time.
  if (!NavigationService.backTo(SCREEN_SHOP)) void NavigationService.push(SCREEN_SHOP)
}

function Controls({chest, isRedeem}: {chest: ReturnType<typeof useChest>; isRedeem: boolean}) {
  const {boxCount, openAllActive, phase, items} = chest
  // This one stays when no case below replaces it. It is filled only when no boxes are left;
  // otherwise the chest itself is the main thing to tap.
  let button = <MainButton title={strings.loot_box_shop} isFilled={!boxCount} minWidth={180} onPress={goToShop} />
  // The order matters: while all are opened one by one there are items as well, and cancelling
  // must win over continuing. Opening all is offered from three boxes on, so with two left the
  // shop button stays.
  if (openAllActive)
    button = <MainButton title={strings.common_open_all_cancel} minWidth={180} onPress={chest.cancelOpenAll} />
  else if (items)
    button = <MainButton isFilled title={strings.common_continue} minWidth={180} onPress={chest.collect} />
  else if (boxCount >= 3)
    button = (
      <MainButton
        isFilled
        title={strings.common_open_all}
        minWidth={180}
        disabled={phase !== 'closed'}
        onPress={chest.openAll}
      />
    )
  return (
    <>
      {!isRedeem && (
        <ThemedText variant="heading" role="status">
          {strings.formatString(strings.loot_box_loot_boxes_left, boxCount)}
        </ThemedText>
      )}
      {button}
    </>
  )
}

export function LootBoxScreen({route}: {route?: {params?: {isRedeem?: boolean}}}) {
  // A route without params counts as not redeeming.
  const isRedeem = !!route?.params?.isRedeem
  const dispatch = useDispatch()
  const chest = useChest(isRedeem)
  const knowsChest = useQuery(introWasVisited(introIds.LOOT_BOX_OPEN))
  const stage = useStageSize()
  const roomBelow = useRoomBelowDialog(isRedeem)
  // An effect event sees the current items without making them a dependency. As a dependency, they
  // would run the effect again when they are put away, and the dialog would come back.
  const askUnlessPrizeWaits = useEffectEvent(() => {
    // A voucher may have been answered after the player had left: its prize is seen first.
    if (!chest.items) dispatch(askForCode())
  })
  useEffect(() => {
    // The void makes the effect return undefined, since React takes a returned value for the
    // cleanup function.
    if (!isRedeem) return void dispatch(ensureInventory())
    askUnlessPrizeWaits()
    // Leaving the screen takes the dialog along, which would otherwise stay over the next one.
    return () => void dispatch(hideModal(MODAL_REDEEM_VOUCHER))
  }, [dispatch, isRedeem])

  const {phase, box, items, index, boxCount} = chest
  // The tightest limit wins: a stage of 400 by 700 gives 216, 280 and 330, so the chest is 216
  // wide. Infinity drops the limit of the dialog when there is none.
  const chestWidth = Math.min(stage.width * 0.54, stage.height * 0.4, roomBelow ?? Infinity, 330)
  // What the chest leaves of the free room becomes the margin below it: 260 - 216 = 44, and at
  // least 10. Without a dialog to avoid this is false, which a style array ignores.
  const lowered = roomBelow !== undefined && {
    maxHeight: '100%' as const,
    marginBottom: Math.max(roomBelow - chestWidth, 10),
  }
  // The arrows, the tip and the tap on a box all depend on this, so the index cannot be moved
  // while a box is being opened.
  const canOpen = phase === 'closed' && !chest.openAllActive
  const hasArrows = !isRedeem && boxCount > 0

  // When redeeming, the controls stay away until there are items, as the dialog has its own
  // button. The haul is keyed by the number of items, so it mounts anew when a late answer adds to
  // them, say from 1 to 3. The chest is keyed by the id of its box, so moving to another box plays
  // the pop again.
  return (
    <DrawScreen
      id={SCREEN_LOOTBOX}
      title={isRedeem ? strings.settings_redeem : strings.common_loot_boxes}
      purse={{goldCountAnimationDelay: 1800}}
      controls={isRedeem && !items ? undefined : <Controls chest={chest} isRedeem={isRedeem} />}
    >
      {items && (
        <View style={styles.burst}>
          <Motion name="fadeOut" delay={500} duration={300}>
            <Chest box={box} phase="open" width={chestWidth} />
          </Motion>
        </View>
      )}
      <View style={styles.hint}>
        {items && <ItemsHint items={items} />}
        {phase === 'empty' && <ThemedText style={styles.centred}>{strings.loot_box_none}</ThemedText>}
      </View>
      {items ? (
        <Haul key={items.length} items={items} width={stage.width} height={stage.height - HINT_HEIGHT} />
      ) : (
        <View style={[styles.floor, lowered]}>
          {canOpen && !isRedeem && !knowsChest && (
            <Motion name="pulse" duration={2000} repeat={Infinity}>
              <ThemedText variant="heading">{strings.tap_on_loot_box}</ThemedText>
            </Motion>
          )}
          <View style={styles.row}>
            {hasArrows && <Arrow step={-1} canMove={canOpen && index > 0} onPress={() => chest.showBox(index - 1)} />}
            <Touchable
              noSound
              disabled={!isRedeem && !canOpen}
              onPress={isRedeem ? () => dispatch(askForCode()) : chest.openShown}
              accessibilityLabel={isRedeem ? strings.loot_box_redeem_code_enter : strings.loot_box_open}
            >
              <Motion key={box?.id} name="popIn">
                <Chest box={box} phase={phase} width={chestWidth} />
              </Motion>
            </Touchable>
            {hasArrows && (
              <Arrow step={1} canMove={canOpen && index < boxCount - 1} onPress={() => chest.showBox(index + 1)} />
            )}
          </View>
        </View>
      )}
    </DrawScreen>
  )
}

/**
 * The burst is taken out of the layout and lets touches through, so the fading chest neither moves
 * the haul nor catches its taps.
 */
const styles = StyleSheet.create({
  hint: {zIndex: 1, gap: 8, minHeight: HINT_HEIGHT, maxWidth: 340, justifyContent: 'center', paddingHorizontal: 16},
  centred: {textAlign: 'center'},
  link: {textAlign: 'center', fontWeight: '800', textDecorationLine: 'underline'},
  floor: {
    flex: 1,
    // Phones take `left: '50%'` from the room that a view could have.
    alignSelf: 'stretch',
    maxHeight: MAX_FLOOR_HEIGHT,
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 22,
    marginBottom: 10,
  },
  row: {flexDirection: 'row', alignItems: 'center', gap: 14},
  arrow: {zIndex: 1, width: 48, height: 64, alignItems: 'center', justifyContent: 'center'},
  faint: {opacity: 0.2},
  burst: {position: 'absolute', pointerEvents: 'none'},
})
