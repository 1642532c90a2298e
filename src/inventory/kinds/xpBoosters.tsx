/** More experience for some hours: kept here until the player starts one. */
import {useEffect} from 'react'
import {StyleSheet} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {
  InventoryPreviewCard,
  PreviewButtons,
  PreviewCardText,
  usePreviewPictureSize,
} from '~/inventory/components/InventoryPreviewCard'
import type {ItemKind} from '~/inventory/kinds/kind'
import {handleClaimItem, ownedCount} from '~/inventory/operations/claiming'
import {loadInventory} from '~/inventory/operations/inventory'
import {activateXpBooster} from '~/inventory/operations/xpBoosters'
import {boosterTitle} from '~/inventory/records/claimable'
import type {ActiveXpBooster} from '~/inventory/records/ownedItems'
import {KEY_SELECTED_XP_BOOSTER, setSelectedXpBooster} from '~/inventory/state/dressing'
import {runningXpBooster} from '~/inventory/state/inventory'
import {visibleXpBoostersAsArray} from '~/inventory/state/lists'
import {featureFlag} from '~/settings/featureFlags/state'
import {PriceButton} from '~/shop/purchase/Price'
import type {XpBooster} from '~/shop/records/xpBooster'
import {MainButton} from '~/ui/buttons/MainButton'
import {useHasPassed} from '~/ui/indicators/clock'
import {TimerView} from '~/ui/indicators/TimerView'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/**
 * The state may still hold a booster whose time is up, until the inventory is loaded again. This
 * query treats such a one as not running, so marks and timer need no check of their own.
 */
const runningBooster: Query<ActiveXpBooster | undefined> = state => {
  const booster = runningXpBooster(state)
  // With no booster the optional call yields undefined, and the result is then the missing booster
  // itself.
  return booster?.boosterExpired() ? undefined : booster
}

/**
 * Shared by the caption in the cell and the label, so both give the same duration.
 */
const shortDuration = ({durationInHours}: XpBooster) =>
  strings.formatString(strings.inventory_short_hours, durationInHours)

const BoosterPicture = ({item}: {item: XpBooster}) => (
  <>
    <Picture source={item.iconSourceInventory()} style={styles.picture} />
    <ThemedText variant="caption" style={styles.duration}>
      {shortDuration(item)}
    </ThemedText>
  </>
)

function XpBoosterPreview() {
  const dispatch = useDispatch()
  // Asks for the stored booster and not for runningBooster: that one becomes undefined on expiry
  // and would take the end time away just when it is needed.
  const hasEnded = useHasPassed(useQuery(runningXpBooster)?.endTimeStamp)
  // The cells show which booster runs, also while another one is in the preview.
  useEffect(() => {
    // Depends on hasEnded, so the load is made when the end is reached and not at each drawing.
    if (hasEnded) void dispatch(loadInventory())
  }, [dispatch, hasEnded])
  const booster = useQuery(KEY_SELECTED_XP_BOOSTER)
  // Zero without a selection, because the hook has to run before it is known whether there is
  // anything to draw.
  const count = useQuery(state => (booster ? ownedCount(state, booster) : 0))
  const size = usePreviewPictureSize()
  const running = useQuery(runningBooster)
  // Must stay below the hooks: React needs the same hooks in the same order at each drawing, with
  // or without a selection.
  if (!booster) return null
  // The count decides which button stands out. With 0 the price is filled and there is nothing to
  // activate; with 2 the activate button is filled, and the price stays beside it for buying more.
  const buttons = (
    <PreviewButtons>
      <PriceButton
        medium
        isFilled={!count}
        price={booster.costInGems}
        currency="gems"
        onPress={() => dispatch(handleClaimItem(booster))}
      />
      {count > 0 && (
        <MainButton
          medium
          isFilled
          title={strings.common_activate}
          onPress={() => dispatch(activateXpBooster(booster))}
        />
      )}
    </PreviewButtons>
  )
  // The time left appears only if the selected booster is the running one. The double negation
  // keeps an end time of 0 from reaching React as a child to be drawn.
  return (
    <InventoryPreviewCard footer={buttons}>
      <Picture source={booster.iconSource()} size={size} />
      <PreviewCardText
        title={boosterTitle(booster)}
        text={strings.formatString(strings.inventory_xp_booster_description, booster.boostInPercentage)}
      >
        {running?.xpBoosterId === booster.id && !!running.endTimeStamp && (
          <TimerView
            endDate={running.endTimeStamp}
            formatString={time => strings.formatString(strings.inventory_xp_booster_left, time)}
          />
        )}
      </PreviewCardText>
    </InventoryPreviewCard>
  )
}

export const xpBoosters: ItemKind<XpBooster> = {
  title: () => strings.inventory_xp_boosters,
  isOffered: featureFlag('moveXpBoostersToInventoryEnabled'),
  items: visibleXpBoostersAsArray,
  keyOf: ({id}) => id,
  label: booster => `${strings.common_xp_booster} ${shortDuration(booster)}`,
  // The running booster is marked as equipped and shows no price. A count of 0 becomes undefined,
  // while 2 stays 2.
  marks: booster => state => {
    const isRunning = runningBooster(state)?.xpBoosterId === booster.id
    return {
      rarity: undefined,
      gemPrice: isRunning ? undefined : booster.costInGems,
      count: ownedCount(state, booster) || undefined,
      equipped: isRunning,
      isSelected: KEY_SELECTED_XP_BOOSTER(state)?.id === booster.id,
    }
  },
  Picture: BoosterPicture,
  fillsCell: true,
  // Only selects. Buying and activating are left to the buttons in the preview.
  tap: booster => dispatch => dispatch(setSelectedXpBooster(booster)),
  Preview: XpBoosterPreview,
}

const styles = StyleSheet.create({
  picture: {width: '100%', height: '58%', marginTop: 3},
  duration: {textAlign: 'center'},
})
