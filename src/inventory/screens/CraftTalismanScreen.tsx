/** Turns talismans that the player does not need into the one that they want. */
import {View} from 'react-native'
import {behindSpinner, showAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_CRAFT_TALISMAN} from '~/base/screenIds'
import {listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {lookUp} from '~/core/records/byId'
import type {Talisman} from '~/core/records/talisman'
import {talismansById} from '~/core/state/catalogue'
import {InventoryItemCell} from '~/inventory/components/InventoryItemCell'
import {OwnedTalismanImage} from '~/inventory/components/TalismanImage'
import {ownedCount} from '~/inventory/operations/claiming'
import {craftTalisman} from '~/inventory/operations/talismans'
import {
  craftCount,
  KEY_TALISMANS_TO_SACRIFICE,
  KEY_TARGET_TALISMAN,
  sacrificeCandidates,
  setTalismanToSacrifice,
  setTargetTalisman,
  TALISMAN_COUNT_FOR_CRAFTING as GROUP,
  type Sacrifice,
} from '~/inventory/state/talismans'
import {MainButton} from '~/ui/buttons/MainButton'
import {QuantitySelector} from '~/ui/inputs/QuantitySelector'
import {Card} from '~/ui/layout/Card'
import {EmptyState} from '~/ui/layout/LoadState'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'
import {useIsLargeWindow} from '~/ui/layout/window'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Shared by the cells of both cards, the chosen talismans and the candidates, so that they line up
 * alike.
 */
const CELL_WIDTH = 96

/**
 * Reads the owned count from the store itself, so a cell follows the collection without its parent
 * passing a number. The same count goes into the spoken label, which joins it to the talisman's
 * name. Without `onPress`, as among the chosen talismans, the cell gets no click handler.
 */
function TalismanCell({talisman, onPress}: {talisman: Talisman; onPress?: () => void}) {
  const count = useQuery(state => ownedCount(state, talisman))
  return (
    <InventoryItemCell
      rarity={talisman.rarity}
      count={count}
      itemWidthOverwrite={CELL_WIDTH}
      accessibilityLabel={listText([talisman.name, strings.formatString(strings.inventory_owned_count, count)])}
      handleClick={onPress}
    >
      <OwnedTalismanImage talisman={talisman} />
    </InventoryItemCell>
  )
}

/**
 * One chosen kind of talisman with its amount. The cell shows how many are owned, the selector how
 * many of them are given up, so the two numbers may differ: 5 owned and 3 chosen show as 5 above
 * 3.
 */
function ChosenTalisman({talismanId, count}: Sacrifice) {
  const dispatch = useDispatch()
  const styles = useStyles()
  const talisman = useQuery(state => lookUp(talismansById(state), talismanId))
  // Must stay above the early return, because React needs the same hooks in the same order at
  // every render. The 0 only serves an id that the catalogue does not find, for which nothing is
  // drawn anyway.
  const owned = useQuery(state => (talisman ? ownedCount(state, talisman) : 0))
  if (!talisman) return null
  return (
    <View style={styles.chosen}>
      <TalismanCell talisman={talisman} />
      <QuantitySelector
        value={count}
        valueMin={0}
        valueMax={owned}
        onValueChanged={value => dispatch(setTalismanToSacrifice({talismanId, count: value}))}
      />
    </View>
  )
}

/**
 * The dotted places appear only while nothing is chosen, one for each talisman that a single craft
 * takes. The first choice replaces them all at once; they do not count down. `!chosen.length`
 * gives a boolean, where a bare length of 0 would be rendered as loose text inside a `View`.
 */
function Sacrifices() {
  const styles = useStyles()
  const chosen = useQuery(KEY_TALISMANS_TO_SACRIFICE)
  return (
    <Card style={styles.card}>
      <ThemedText variant="heading">{strings.talisman_crafting_talismans_to_sacrifice}</ThemedText>
      <View style={styles.cells}>
        {chosen.map(entry => (
          <ChosenTalisman key={entry.talismanId} {...entry} />
        ))}
        {!chosen.length &&
          Array.from({length: GROUP}, (_, position) => (
            <View key={position} style={styles.vacancy}>
              <ThemedIcon name="skull-crossbones" size={28} disabled />
            </View>
          ))}
      </View>
    </Card>
  )
}

/**
 * A tap enters the talisman among the sacrifices with a count of 1; a higher amount is set
 * afterwards with the selector in `ChosenTalisman`. Which talismans are offered is decided by
 * `sacrificeCandidates` alone, and an empty list shows a text in place of cells.
 */
function Candidates() {
  const dispatch = useDispatch()
  const styles = useStyles()
  const candidates = useQuery(sacrificeCandidates)
  return (
    <Card style={styles.card}>
      <ThemedText variant="heading">{strings.talisman_crafting_yours}</ThemedText>
      <View style={styles.cells}>
        {candidates.map(talisman => (
          <TalismanCell
            key={talisman.id}
            talisman={talisman}
            onPress={() => dispatch(setTalismanToSacrifice({talismanId: talisman.id, count: 1}))}
          />
        ))}
      </View>
      {!candidates.length && <EmptyState text={strings.talisman_crafting_no_more} />}
    </Card>
  )
}

/**
 * With 0 crafts the button, which is disabled then, tells how many talismans one craft takes. Any
 * other number, 1 included, is put into the text that names the crafts.
 */
function craftTitle(crafts: number) {
  if (crafts === 0) return strings.formatString(strings.talisman_crafting_instructions_button, GROUP)
  return strings.formatString(strings.talisman_crafting_instructions_craft_plural, crafts)
}

function Target({target}: {target: Talisman}) {
  const styles = useStyles()
  const count = useQuery(state => ownedCount(state, target))
  return (
    <Card style={styles.card}>
      <OwnedTalismanImage talisman={target} containerStyle={styles.target} />
      <ThemedText variant="title">{target.name}</ThemedText>
      <ThemedText variant="caption" accent>
        {strings.formatString(strings.inventory_owned_count, count)}
      </ThemedText>
      <ThemedText secondary style={styles.centred}>
        {strings.formatString(strings.talisman_crafting_instructions, GROUP, target.name)}
      </ThemedText>
    </Card>
  )
}

/**
 * Target and sacrifices live in the store, so `Sacrifices` and `Candidates` change them without
 * props, and `craftCount` brings the result back to the button. The button only opens the
 * confirmation; `craft` runs when that is accepted. Without a target the bar and the footer are
 * drawn, but no cards.
 */
export function CraftTalismanScreen() {
  const dispatch = useDispatch()
  const styles = useStyles()
  const isLarge = useIsLargeWindow()
  const target = useQuery(KEY_TARGET_TALISMAN)
  const crafts = useQuery(craftCount)

  const craft = () => {
    // Taken before the request starts, since the player may move on while it runs. Asked for only
    // in `onDone`, it would remember the place where the player is by then, and `back` could close
    // an unrelated screen.
    const isStillHere = NavigationService.rememberPlace()
    const onDone = (_: unknown, isAwaited: boolean) => {
      if (!isStillHere()) return
      // An awaited result closes this screen. Otherwise the target is set once more, which starts
      // a new choice for the same talisman.
      if (isAwaited) NavigationService.back()
      // Otherwise the player goes on here, without those that are used up.
      else if (target) dispatch(setTargetTalisman({targetTalisman: target}))
    }
    return dispatch(behindSpinner(craftTalisman(onDone)))
  }
  // The message names the talismans used up, then the crafts: 2 crafts give `2 * GROUP` and 2. The
  // button is disabled at 0 crafts, so the question never comes up for nothing.
  const confirm = () =>
    dispatch(
      showAlert({
        title: strings.talisman_crafting_confirmation_craft,
        msg: strings.formatString(strings.talisman_crafting_confirmation_message, crafts * GROUP, crafts, target?.name),
        positiveBtnText: strings.talisman_crafting_confirmation_craft,
        handlePositive: craft,
        negativeBtnText: strings.common_cancel,
      }),
    )

  return (
    <Screen
      id={SCREEN_CRAFT_TALISMAN}
      scenery
      scrolls
      width={1100}
      header={<Navbar title={strings.talisman_crafting_title} backButtonDarkenBackground />}
      footer={
        <View style={styles.footer}>
          <MainButton large isFilled title={craftTitle(crafts)} disabled={!crafts} onPress={confirm} />
        </View>
      }
    >
      {target && (
        <View style={[styles.column, isLarge && styles.sideBySide]}>
          <View style={[styles.column, isLarge && styles.side]}>
            <Target target={target} />
            <Sacrifices />
          </View>
          <View style={isLarge && styles.rest}>
            <Candidates />
          </View>
        </View>
      )}
    </Screen>
  )
}

/**
 * In a row 1000 wide, `side` takes 420 and `rest` the 568 that remain after the gap of 12. A
 * vacancy is a circle, its radius of 38 being half of 76, and with its margins it fills 92, close
 * to the width of a cell.
 */
const useStyles = themedStyles(({look}) => ({
  column: {gap: 12},
  sideBySide: {flexDirection: 'row', alignItems: 'flex-start'},
  side: {width: '42%'},
  rest: {flex: 1},
  footer: {padding: 12},
  card: {alignItems: 'center', gap: 8},
  target: {width: 130},
  centred: {textAlign: 'center'},
  cells: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center'},
  chosen: {alignItems: 'center', marginHorizontal: 6},
  vacancy: {
    width: 76,
    height: 76,
    margin: 8,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 38,
    borderWidth: 3,
    borderStyle: 'dotted',
    borderColor: look.muted,
  },
}))
