/*
 * Draws the inventory as a preview beside or above the item picker, and sees to it that changes
 * are saved. `InventoryScreen` starts the loading, picks one of two layouts by the window and
 * mounts `useSaving`, which saves when the screen loses the front or the app is hidden, and ends
 * the visit on unmount. The layouts hold no state of their own; preview, picker and slots are
 * placed here and get only layout props.
 */
import {useEffect} from 'react'
import {ScrollView, useWindowDimensions, View} from 'react-native'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {sendWaiting} from '~/base/resend'
import {SCREEN_INVENTORY, SCREEN_WHEEL_OF_FORTUNE_GOLD} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {useIsInFront} from '~/base/useIsInFront'
import {useLoad} from '~/base/useLoad'
import {Purse} from '~/dashboard/components/Purse'
import {NavbarLarge} from '~/dashboard/navbar/NavbarLarge'
import {AvatarsList} from '~/inventory/components/AvatarSlots'
import {CategoryAndItemPicker} from '~/inventory/components/CategoryAndItemPicker'
import {InventoryPreview} from '~/inventory/components/InventoryPreview'
import {showsSlots} from '~/inventory/kinds/categories'
import {saveInventoryChanges} from '~/inventory/operations/saving'
import {exitInventory, openInventory} from '~/inventory/operations/visit'
import {device} from '~/platform/current'
import {buyGold} from '~/shop/purchase/operations'
import {EDGE} from '~/ui/layout/Card'
import {LoadState} from '~/ui/layout/LoadState'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'
import {useIsLargeWindow} from '~/ui/layout/window'
import {themedStyles} from '~/ui/theme'

const toGoldenWheel = () => void NavigationService.push(SCREEN_WHEEL_OF_FORTUNE_GOLD)

/**
 * The purse scrolls sideways inside the bar. Its content grows to the full width and is aligned to
 * the end, so a short sum sits at the edge and a long one scrolls.
 */
function InventoryNavbar() {
  const dispatch = useDispatch()
  const styles = useStyles()
  return (
    <Navbar>
      {/* Large sums must not push the way back out of a narrow window. */}
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.purseRow}
        contentContainerStyle={styles.purse}
      >
        <Purse onRosesPressed={toGoldenWheel} onGoldPressed={() => dispatch(buyGold())} />
      </ScrollView>
    </Navbar>
  )
}

/** Phones, and large windows that are taller than wide. */
function InventoryComponentSmall({isLandscape}: {isLandscape: boolean}) {
  const styles = useStyles()
  return (
    <View style={[styles.fill, isLandscape && styles.row]}>
      <InventoryPreview narrow style={isLandscape ? styles.previewBeside : styles.stackedPreview} />
      <CategoryAndItemPicker />
    </View>
  )
}

function InventoryComponentLarge() {
  const styles = useStyles()
  // The avatar slots are shown only while `showsSlots` says so; without them the preview grows
  // into their space.
  const hasSlots = useQuery(showsSlots)
  return (
    <View style={styles.sideBySide}>
      <View style={styles.side}>
        <InventoryPreview narrow={false} style={[styles.fill, styles.card]} />
        {hasSlots && <AvatarsList />}
      </View>
      <CategoryAndItemPicker style={styles.card} />
    </View>
  )
}

/** Others see what was chosen as soon as the player looks at something else. The app may then end without another word. */
function useSaving() {
  const dispatch = useDispatch()
  const isInFront = useIsInFront()
  // Covers another screen opening on top, where this one stays mounted and the unmount effect does
  // not run.
  useEffect(() => {
    if (!isInFront) void dispatch(saveInventoryChanges())
  }, [dispatch, isInFront])
  useEffect(
    () =>
      device.onVisible(isVisible => {
        // Only hiding matters; coming back to the app saves nothing.
        if (isVisible) return
        void dispatch(saveInventoryChanges())
        sendWaiting()
      }),
    [dispatch],
  )
  // The effect does nothing but return its cleanup, so `exitInventory` runs on unmount and not on
  // arrival.
  useEffect(() => () => void dispatch(exitInventory()), [dispatch])
}

export function InventoryScreen() {
  const isLarge = useIsLargeWindow()
  const {width, height} = useWindowDimensions()
  const load = useLoad(openInventory())
  // Called outside `LoadState`, so leaving also ends the visit while loading is under way or has
  // failed.
  useSaving()

  return (
    <Screen id={SCREEN_INVENTORY} width="full" header={isLarge ? <NavbarLarge inInventory /> : <InventoryNavbar />}>
      <LoadState load={load} failedTitle={strings.inventory_load_failed}>
        {isLarge && width >= height ? (
          <InventoryComponentLarge />
        ) : (
          <InventoryComponentSmall isLandscape={width > height} />
        )}
      </LoadState>
    </Screen>
  )
}

/**
 * `minHeight: 0` lets a flex child become smaller than its content, so that lists scroll inside it
 * instead of stretching the page. The stacked preview takes 304 of a height of 800, but at 500 its
 * 38% would be 190 and the minimum of 200 applies.
 */
const useStyles = themedStyles(({look}) => ({
  fill: {flex: 1, minHeight: 0},
  row: {flexDirection: 'row'},
  previewBeside: {width: '44%'},
  purseRow: {flex: 1, marginStart: -8, marginEnd: -6},
  purse: {flexGrow: 1, alignItems: 'center', justifyContent: 'flex-end'},
  stackedPreview: {height: '38%', minHeight: 200},
  sideBySide: {
    flex: 1,
    minHeight: 0,
    flexDirection: 'row',
    gap: 18,
    paddingHorizontal: 20,
    paddingTop: 4,
    paddingBottom: 22,
  },
  side: {width: '39%', maxWidth: 640, gap: 16},
  card: {borderRadius: 20, boxShadow: `0px ${EDGE}px 0px ${look.cardEdge}`},
}))
