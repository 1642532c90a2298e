/** The half of the inventory that holds the categories and the chosen one's items. */
import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {
  PanResponder,
  ScrollView,
  StyleSheet,
  View,
  type LayoutRectangle,
  type StyleProp,
  type ViewStyle,
} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {sameItems} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ItemsList} from '~/inventory/components/ItemsList'
import {
  categoryTitle,
  offeredCategories,
  selectMainCategory,
  selectSubCategory,
  shownCategory,
  shownKind,
  swipeCategory,
} from '~/inventory/kinds/categories'
import {endSelectionModes, togglePreviewMode} from '~/inventory/operations/visit'
import {mainCategoryOf, pictureOf, type MainCategory, type SubCategory} from '~/inventory/records/categories'
import {KEY_FAVORITE_ITEM_MODE, KEY_HIDE_ITEM_MODE, KEY_PREVIEW_MODE} from '~/inventory/state/dressing'
import {featureFlag} from '~/settings/featureFlags/state'
import {setting} from '~/settings/state'
import {Motion} from '~/ui/animation/Motion'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {Tabs} from '~/ui/inputs/Tabs'
import {Deferred} from '~/ui/layout/Deferred'
import {useIsLargeWindow} from '~/ui/layout/window'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {chosenFrame} from '~/ui/styleConstants'
import {themedStyles, ThemeProvider, useTheme} from '~/ui/theme'
import {webStyle} from '~/ui/webStyle'
import {FORWARD, scrollRowTo} from '~/ui/layout/direction'

/**
 * How far sideways a drag must have gone by its release to change the category. A drag is already
 * claimed beyond 20, so one let go at 40 is taken from the list yet changes nothing.
 */
const SWIPE_DISTANCE = 50
/** How much of the row stays in view before the selected category. */
const SCROLL_LEAD = 110

/**
 * Preview mode replaces the tabs with the button that leaves it, so the main category cannot be
 * switched from here until the mode ends.
 */
function MainCategories({main}: {main: MainCategory}) {
  const dispatch = useDispatch()
  const styles = useStyles()
  const isPreview = useQuery(KEY_PREVIEW_MODE)
  const tabs = [
    {key: 'MAIN_CLOTHES', title: strings.common_avatar},
    {key: 'MAIN_ITEMS', title: strings.common_items},
  ] as const
  return (
    <View style={styles.main}>
      {isPreview ? (
        <Motion name="fadeIn" duration={500}>
          <MainButton
            isFilled
            title={strings.inventory_exit_preview_mode}
            onPress={() => dispatch(togglePreviewMode())}
          />
        </Motion>
      ) : (
        <Tabs tabs={tabs} value={main} onChange={key => dispatch(selectMainCategory(key))} />
      )}
    </View>
  )
}

/**
 * The button only measures itself and reports its place; the row that holds it does the scrolling,
 * as it alone has the scroll view.
 */
function CategoryButton({
  id,
  isSelected,
  onReveal,
}: {
  id: SubCategory
  isSelected: boolean
  /** Told where the button stands when it is the selected one. */
  onReveal: (place: LayoutRectangle) => void
}) {
  const dispatch = useDispatch()
  const styles = useStyles()
  const {look} = useTheme()
  // Undefined until the first layout, so a button that mounts already selected has nothing to
  // report yet.
  const [place, setPlace] = useState<LayoutRectangle>()
  // The row passes a callback made during its own render. Wrapped like this, it stays out of the
  // effect's dependencies; as a dependency it could scroll the row back after an unrelated render
  // and undo the player's own scrolling.
  const reveal = useEffectEvent(onReveal)
  // Selection and layout can come in either order, and the effect reports once both are there. It
  // reports again when the selected button is laid out at a new place.
  useEffect(() => {
    if (isSelected && place) reveal(place)
  }, [isSelected, place])

  return (
    <Touchable
      testID={`category-${id}`}
      accessibilityLabel={categoryTitle(id)}
      aria-pressed={isSelected}
      onPress={() => dispatch(selectSubCategory(id))}
      onLayout={({nativeEvent}) => setPlace(nativeEvent.layout)}
      style={[styles.category, isSelected && styles.selectedCategory]}
    >
      <Picture source={pictureOf(id)} size={34} tint={isSelected ? look.accent : look.muted} />
      <ThemedText secondary={!isSelected} numberOfLines={1} style={styles.categoryName}>
        {categoryTitle(id)}
      </ThemedText>
    </Touchable>
  )
}

/**
 * The main category is derived from the selected one, here as in the picker's tabs, so the row and
 * the highlighted tab cannot disagree.
 */
function SubCategories({selected}: {selected: SubCategory}) {
  const styles = useStyles()
  // Filled only by the scrolling row. In a large window the ref stays null, and a reveal hands
  // that null to scrollRowTo.
  const row = useRef<ScrollView>(null)
  const isLarge = useIsLargeWindow()
  const ids = useQuery(offeredCategories(mainCategoryOf(selected)), sameItems)
  const reveal = (button: LayoutRectangle) => scrollRowTo(row.current, button, SCROLL_LEAD)
  const buttons = ids.map(id => <CategoryButton key={id} id={id} isSelected={id === selected} onReveal={reveal} />)
  // A large window lets the buttons wrap onto further lines, so there is no row to scroll.
  if (isLarge) return <View style={[styles.categories, styles.wrapped]}>{buttons}</View>
  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.scroller}
      contentContainerStyle={styles.categories}
    >
      {buttons}
    </ScrollView>
  )
}

/** Says that taps mark items; a tap on it ends that. */
function InventoryHeader() {
  const dispatch = useDispatch()
  const styles = useStyles()
  const isHiding = useQuery(KEY_HIDE_ITEM_MODE)
  const isFavoring = useQuery(KEY_FAVORITE_ITEM_MODE)
  const hiddenOnly = useQuery(setting('inventoryShowHiddenOnly'))
  // Stands after the queries because hooks must run in the same order on each render, also when
  // the band is not shown.
  if (!isHiding && !isFavoring) return null
  // One mode serves both ways: while the list is set to hidden items only, marking is labelled as
  // showing them again. If both modes were on, the hiding text would win over the favorite one.
  const hideText = hiddenOnly ? strings.inventory_show : strings.inventory_hide
  return (
    <Touchable onPress={() => dispatch(endSelectionModes())} style={styles.band}>
      <ThemedText style={styles.bandText}>{isHiding ? hideText : strings.inventory_favorite}</ThemedText>
      <ThemedIcon name="times" size={20} />
    </Touchable>
  )
}

/**
 * Kept apart from the exported component so that its styles are read inside the ThemeProvider;
 * read outside, they would miss the dark look of preview mode.
 */
function Picker({style}: {style?: StyleProp<ViewStyle>}) {
  const dispatch = useDispatch()
  const styles = useStyles()
  const category = useQuery(shownCategory)
  const kind = useQuery(shownKind)
  const isPreview = useQuery(KEY_PREVIEW_MODE)
  const isLarge = useIsLargeWindow()
  // When this is false, spreading it into the list's View adds no handlers, and drags are left to
  // the list.
  const canSwipe = useQuery(featureFlag('swipActionsEnabled')) && !isLarge
  // Created once, in the state initializer, because a responder tracks the drag in progress and a
  // new one on each render would lose it. Its handlers keep the first render's values, so they
  // pass on only a direction and read no category here.
  const [swipe] = useState(() =>
    PanResponder.create({
      // The capture phase asks this View before the list inside it, so a clearly sideways drag is
      // taken from the list. With dx 30 and dy 10 it is claimed, since 30 exceeds both 20 and
      // twice 10; with dy 16 it stays with the list, since 30 is less than 32.
      onMoveShouldSetPanResponderCapture: (_, {dx, dy}) => Math.abs(dx) > 20 && Math.abs(dx) > 2 * Math.abs(dy),
      onPanResponderRelease(_, {dx}) {
        // Exactly 50 is not enough. FORWARD carries the reading direction in its sign: a dx of 60
        // gives true when it is 1 and false when it is -1.
        if (Math.abs(dx) > SWIPE_DISTANCE) dispatch(swipeCategory(dx * FORWARD > 0))
      },
    }),
  )
  // Later styles win: the preview background replaces the card colour, and the caller's style can
  // override both.
  return (
    <View style={[styles.picker, isPreview && styles.previewing, fade, style]}>
      <Deferred>
        <MainCategories main={mainCategoryOf(category)} />
        <SubCategories selected={category} />
        <InventoryHeader />
        <View style={styles.list} {...(canSwipe && swipe.panHandlers)}>
          <ItemsList kind={kind} category={category} />
        </View>
      </Deferred>
    </View>
  )
}

/** Dark while things are only tried on. */
export function CategoryAndItemPicker({style}: {style?: StyleProp<ViewStyle>}) {
  // Preview mode can only darken: a theme that is dark already stays so when the mode ends.
  const {isDark} = useTheme()
  const isPreview = useQuery(KEY_PREVIEW_MODE)
  return (
    <ThemeProvider isDark={isDark || isPreview}>
      <Picker style={style} />
    </ThemeProvider>
  )
}

/**
 * Lets the background glide between its two colours when preview mode is switched, as long as the
 * other fade in, rather than jump.
 */
const fade = webStyle({transitionProperty: 'background-color', transitionDuration: '500ms'})
const useStyles = themedStyles(({look}) => ({
  picker: {flex: 1, minHeight: 0, minWidth: 0, overflow: 'hidden', backgroundColor: look.card},
  previewing: {backgroundColor: look.page},
  main: {minHeight: 58, justifyContent: 'center', paddingHorizontal: 10, paddingTop: 8},
  scroller: {flexGrow: 0, flexShrink: 0},
  categories: {flexDirection: 'row', gap: 2, paddingHorizontal: 10, paddingVertical: 6},
  wrapped: {flexWrap: 'wrap', columnGap: 0},
  category: {
    alignItems: 'center',
    minWidth: 58,
    paddingHorizontal: 3,
    paddingTop: 3,
    paddingBottom: 1,
    borderRadius: 14,
    ...chosenFrame,
  },
  selectedCategory: {backgroundColor: look.well, borderColor: look.accent},
  categoryName: {fontSize: 12, lineHeight: 16, fontWeight: '800'},
  bandText: {flexShrink: 1, fontWeight: '800'},
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 10,
    minHeight: 44,
    paddingHorizontal: 16,
    backgroundColor: look.well,
  },
  list: {flex: 1, minHeight: 0, borderTopWidth: StyleSheet.hairlineWidth, borderColor: look.line},
}))
