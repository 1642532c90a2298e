/** The layout of both upgrade screens: what is upgraded, the cards to give up, and the collection to choose them from. */
import {useRef, useState, type ReactNode, type Ref} from 'react'
import {ScrollView, StyleSheet, useWindowDimensions, View} from 'react-native'
import {type ModalId, showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {
  ASPECT_RATIO,
  BORDER_RADIUS,
  cardLabel,
  DEFAULT_WIDTH,
  RoleCardPreview,
} from '~/rolecards/components/RoleCardPreview'
import {MODAL_ROLE_CARDS_INFO, MODAL_SORT_ROLE_CARDS} from '~/rolecards/dialogIds'
import type {OwnedRoleCard} from '~/rolecards/records/card'
import {KEY_ROLE_CARD_UPGRADE_LOADING, NO_CARDS, showCardDetails, type Cards} from '~/rolecards/state/keys'
import {Stage} from '~/rolecards/upgrade/Stage'
import {featureFlag} from '~/settings/featureFlags/state'
import {Motion} from '~/ui/animation/Motion'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {Card} from '~/ui/layout/Card'
import {List} from '~/ui/layout/List'
import {EmptyState} from '~/ui/layout/LoadState'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'
import {useIsLargeWindow, useIsLowWindow} from '~/ui/layout/window'
import {colors} from '~/ui/palette'
import {Icon, ThemedIcon} from '~/ui/pictures/Icon'
import type {ListHandle, Mover} from '~/ui/sharedProps'
import {centred} from '~/ui/styleConstants'
import {ThemedText} from '~/ui/Text'

const MAX_WIDTH = 1240
/**
 * An upper limit: in a window 700 wide the panel gets 350, as it may not take more than half.
 */
const PANEL_WIDTH = 400
const GAP = 12
const SLOT_WIDTH = 56
/**
 * Compared with the window's height, not its width, to decide whether to scroll to the collection.
 */
const SHORT_PHONE = 760
/** A longer list is not drawn while an upgrade replaces the collection. */
const MOST_CARDS_WHILE_LOADING = 40

/**
 * The view keeps no selection of its own. Both screens pass in the chosen cards and the open
 * slots, and hear of each press through onCardPressed, so a card moves only once new props arrive.
 */
interface UpgradeCardPickerViewProps {
  readonly screenId: string
  readonly title: string
  /** What is upgraded. */
  readonly children: ReactNode
  readonly eventBanners?: ReactNode
  /**
   * These have to be the same objects as in availableRoleCards, because the grid and the automatic
   * picks look them up by identity. An equal copy would appear as not chosen.
   */
  readonly selectedRoleCards: Cards
  readonly availableRoleCards: Cards
  /** One for each card that is still missing. */
  readonly slotColors: readonly string[]
  /** What is missing, where a number of cards does not say it. */
  readonly missingText?: string | undefined
  readonly listHeading: string
  readonly noAvailableCardsMsg: string
  readonly onCardPressed: (card: OwnedRoleCard) => void
  /**
   * Called with true to pick only cards marked for destruction, and with false for the button
   * about unequipped cards. Without it neither button is offered.
   */
  readonly onAutoPick?: ((onlyMarked: boolean) => void) | undefined
  readonly confirmationId: ModalId
  /** Set while there is nothing to upgrade yet: it replaces what the upgrade button does. */
  readonly onUpgradeWithoutCard?: (() => void) | undefined
}

/**
 * The same button and panel are built once and placed in one of two layouts: beside the grid in a
 * large or low window, otherwise with the panel as the list's header and the button as the
 * screen's footer.
 */
export function UpgradeCardPickerView(props: UpgradeCardPickerViewProps) {
  const {
    selectedRoleCards: selected,
    availableRoleCards: available,
    slotColors,
    onCardPressed,
    onUpgradeWithoutCard,
  } = props
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  const isLow = useIsLowWindow()
  const window = useWindowDimensions()
  const isLoading = useQuery(KEY_ROLE_CARD_UPGRADE_LOADING)
  const canSort = useQuery(featureFlag('season33QOLEnabled'))
  // Undefined until the first layout, so the grid starts from an estimate. A reported width of 0
  // is ignored, since it would make the grid's width negative.
  const [measuredWidth, setMeasuredWidth] = useState<number>()
  const list = useRef<ListHandle>(null)
  // Handed down to the first open slot, so it is null while no slot is drawn; that is why it is
  // called with a question mark.
  const firstSlot = useRef<Mover>(null)

  const hasPanel = isLarge || isLow
  const panelWidth = Math.min(PANEL_WIDTH, window.width / 2)
  // The padding of both sides comes off the measured or estimated width. Before measuring, a large
  // window 1400 wide gives 1240 - 400 - 24 = 816.
  const gridWidth = (measuredWidth ?? Math.min(window.width, MAX_WIDTH) - (hasPanel ? panelWidth : 0)) - 2 * GAP
  // At least two columns, however narrow the grid is. A large window counts 36 more for each card,
  // which makes for fewer and wider ones.
  const columns = Math.max(2, Math.round(gridWidth / (DEFAULT_WIDTH + (isLarge ? 3 * GAP : 0))))
  // Rounded down and reduced by the gap and 2 more, so that a row does not overflow. A grid of 366
  // with three columns gives 122 - 12 - 2 = 108.
  const cardWidth = Math.floor(gridWidth / columns) - GAP - 2
  const missingCount = slotColors.length
  // No open slots is not enough: before a card is chosen there are none either, and
  // onUpgradeWithoutCard tells that case apart.
  const isComplete = !missingCount && !onUpgradeWithoutCard
  // While loading, 40 cards are still drawn and 41 are not. The empty message stays away too, as
  // the list only looks empty.
  const isHidden = isLoading && available.length > MOST_CARDS_WHILE_LOADING

  // Gives back a handler and opens nothing itself, so a direct use such as the one in upgrade
  // needs a second pair of brackets.
  const open = (modalId: ModalId) => () => dispatch(showModal(modalId))
  // The order matters: a complete selection opens the confirmation, then the replacement action
  // gets its turn, and only then is the player shown what is missing by shaking the first open
  // slot. The button therefore stays pressable when cards are missing.
  function upgrade() {
    if (isComplete) return open(props.confirmationId)()
    if (onUpgradeWithoutCard) return onUpgradeWithoutCard()
    void firstSlot.current?.play('shake', {duration: 500, repeat: 3})
    // On a short phone the cards to choose from begin below the fold.
    if (!hasPanel && window.height < SHORT_PHONE && available.length) list.current?.scrollToIndex(0, true)
  }
  // The title names what is missing as long as there are open slots, with missingText taking
  // precedence over the plain number. The star and the filled look appear only once the
  // confirmation can open.
  const button = (
    <View style={styles.button}>
      <MainButton
        large={!isLow}
        isFilled={isComplete}
        icon={isComplete ? {name: 'star'} : undefined}
        title={
          missingCount
            ? (props.missingText ?? strings.formatString(strings.role_card_upgrade_instructions, missingCount))
            : strings.role_card_upgrade
        }
        testID="upgrade-button"
        onPress={upgrade}
      />
    </View>
  )
  // The cards to give up are left out until there is something to upgrade, since there are no
  // slots to fill before that.
  const panel = (
    <View style={styles.panel}>
      {props.eventBanners}
      <Stage style={styles.stage}>{props.children}</Stage>
      {!onUpgradeWithoutCard && <Sacrifices {...props} firstSlot={firstSlot} />}
    </View>
  )
  const heading = (
    <View style={styles.heading}>
      <ThemedText variant="heading" style={styles.fill}>
        {props.listHeading}
      </ThemedText>
      {canSort && (
        <ThemedIcon
          name="sort-alt"
          size={20}
          accessibilityLabel={strings.role_card_upgrade_sort}
          onPress={open(MODAL_SORT_ROLE_CARDS)}
        />
      )}
    </View>
  )
  // The column count is the list's key, so a change of columns, as after turning the device,
  // mounts a new list instead of altering the old one. The empty message is also withheld once the
  // selection is complete, because no further card is needed then.
  return (
    <Screen
      id={props.screenId}
      width={MAX_WIDTH}
      style={styles.sides}
      header={
        <Navbar
          title={props.title}
          rightIcon="question-circle"
          rightIconLabel={strings.role_card_upgrade_help}
          handleRightIconPressed={open(MODAL_ROLE_CARDS_INFO)}
        />
      }
      footer={!hasPanel && button}
    >
      {hasPanel && (
        <View style={{width: panelWidth}}>
          <ScrollView style={styles.shrinks} contentContainerStyle={styles.scrolledPanel}>
            {panel}
          </ScrollView>
          {button}
        </View>
      )}
      <View style={styles.fill} onLayout={({nativeEvent: {layout}}) => layout.width && setMeasuredWidth(layout.width)}>
        <List
          key={columns}
          ref={list}
          items={isHidden ? NO_CARDS : available}
          columns={columns}
          gap={GAP}
          padding={GAP}
          keyOf={card => card.id}
          draw={card => (
            <Cell card={card} width={cardWidth} isChosen={selected.includes(card)} onPress={onCardPressed} />
          )}
          header={
            <>
              {!hasPanel && panel}
              {heading}
            </>
          }
          empty={!isHidden && !isComplete && <EmptyState picture="role_card_plural" text={props.noAvailableCardsMsg} />}
        />
      </View>
    </Screen>
  )
}

interface SacrificesProps extends UpgradeCardPickerViewProps {
  readonly firstSlot: Ref<Mover>
}
function Sacrifices({
  selectedRoleCards,
  availableRoleCards,
  slotColors,
  onCardPressed,
  onAutoPick,
  firstSlot,
}: SacrificesProps) {
  // Event cards do not count towards offering an automatic pick, though they stay in the grid and
  // can be pressed there.
  const left = availableRoleCards.filter(card => !selectedRoleCards.includes(card) && !card.event)
  // A button is offered only if it has a card to pick, a handler exists and a slot is open. If the
  // only cards left are equipped and unmarked, neither appears.
  const autoPicks = [
    {
      onlyMarked: false,
      title: strings.role_card_upgrade_instructions_auto_unequipped,
      isOffered: left.some(card => !card.equipped),
    },
    {
      onlyMarked: true,
      title: strings.role_card_upgrade_instructions_auto_marked,
      isOffered: left.some(card => card.destructionMark),
    },
  ].filter(({isOffered}) => isOffered && onAutoPick && slotColors.length > 0)
  // Chosen cards come first and open slots after them, so the slots shrink from the end as cards
  // arrive. Pressing a chosen card calls the same handler as pressing it in the grid. Only the
  // slot at index 0 gets the ref, so only that one shakes.
  return (
    <Card style={styles.sacrifices}>
      <ThemedText variant="heading">{strings.role_card_upgrade_title_cards_to_use}</ThemedText>
      <View style={styles.slots}>
        {selectedRoleCards.map(card => (
          <Motion key={card.id} name="popIn" duration={260}>
            <RoleCardPreview roleCard={card} width={SLOT_WIDTH} onPress={() => onCardPressed(card)} />
          </Motion>
        ))}
        {slotColors.map((borderColor, index) => (
          <Motion key={index} ref={index ? undefined : firstSlot} style={[styles.slot, {borderColor}]}>
            <Icon name="skull" size={20} color={borderColor} />
          </Motion>
        ))}
      </View>
      {autoPicks.map(({title, onlyMarked}) => (
        <MainButton key={title} title={title} onPress={() => onAutoPick?.(onlyMarked)} />
      ))}
    </Card>
  )
}

interface CellProps {
  readonly card: OwnedRoleCard
  readonly width: number
  readonly isChosen: boolean
  readonly onPress: (card: OwnedRoleCard) => void
}
/**
 * The eye is a sibling of the preview and not its child, so that looking at a card's details does
 * not also choose it. The small mark for destruction gives way to the large badge once the card is
 * chosen.
 */
function Cell({card, width, isChosen, onPress}: CellProps) {
  const dispatch = useDispatch()
  return (
    <View style={[styles.cell, {width}]}>
      <RoleCardPreview roleCard={card} width={width} onPress={() => onPress(card)}>
        {isChosen && (
          <View style={styles.veil}>
            <View style={styles.badge}>
              <Icon name="skull" size={24} color={colors.textDark} />
            </View>
          </View>
        )}
        {card.destructionMark && !isChosen && (
          <View style={[styles.bubble, styles.mark]}>
            <Icon name="skull" size={14} color="white" />
          </View>
        )}
      </RoleCardPreview>
      <Touchable
        accessibilityLabel={strings.formatString(strings.role_card_upgrade_look_at, cardLabel(card))}
        onPress={() => dispatch(showCardDetails(card))}
        hitSlop={7}
        style={[styles.bubble, styles.eye]}
      >
        <Icon name="eye" size={14} color="white" />
      </Touchable>
    </View>
  )
}

/**
 * The open slots use the previews' width, aspect ratio and corner radius, so a card takes up the
 * same place as the slot it fills.
 */
const styles = StyleSheet.create({
  sides: {flexDirection: 'row'},
  fill: {flex: 1, minWidth: 0},
  shrinks: {flexGrow: 0, flexShrink: 1},
  scrolledPanel: {padding: GAP, paddingBottom: 4},
  panel: {gap: GAP},
  stage: {borderRadius: 20},
  button: {padding: GAP},
  heading: {flexDirection: 'row', alignItems: 'center', minHeight: 48, paddingHorizontal: 4},
  sacrifices: {gap: 10},
  slots: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 6},
  slot: {
    ...centred,
    width: SLOT_WIDTH,
    height: SLOT_WIDTH * ASPECT_RATIO,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderRadius: BORDER_RADIUS,
  },
  cell: {alignSelf: 'center', marginTop: 2},
  veil: {...centred, position: 'absolute', inset: 0, borderRadius: BORDER_RADIUS, backgroundColor: '#0b0c2288'},
  badge: {...centred, width: 48, height: 48, borderRadius: 24, backgroundColor: 'white'},
  bubble: {
    ...centred,
    position: 'absolute',
    top: -2,
    width: 30,
    height: 30,
    borderRadius: 15,
    borderWidth: 2,
    borderColor: '#fff6e0',
  },
  mark: {left: -4, top: 26, backgroundColor: '#b3362d'},
  eye: {right: -4, backgroundColor: '#2a2140'},
})
