/*
 * Shows the player's cards in a grid with tools above and strips around it. The grid has three
 * modes: browsing opens a card's details, marking selects cards for destruction, and exchanging
 * picks a card for a voucher. Marking lives in `useDestructionMarks`, whereas exchanging is a flag
 * in the store that the voucher strip switches, so the tab combines the two into one mode and
 * hands it to each cell.
 */
import {useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_SHOP} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {BORDER_RADIUS, cardLabel, RoleCardPreview} from '~/rolecards/components/RoleCardPreview'
import {useCardGrid} from '~/rolecards/components/useCardGrid'
import {MODAL_ROLE_CARDS_INFO, MODAL_SORT_ROLE_CARDS} from '~/rolecards/dialogIds'
import {
  AbilityExchangeVoucherView,
  OldPlayersBonusView,
  RoleCardsIntroOfferView,
  WeeklyFreeAdvancedRolesView,
} from '~/rolecards/hub/strips'
import {useDestructionMarks} from '~/rolecards/hub/useDestructionMarks'
import {showRoleCardUpgrade} from '~/rolecards/operations/upgrade'
import {
  initAbilityExchangeVouchers,
  setAbilityExchangeCardSelectionEnabled,
  showAbilityExchange,
} from '~/rolecards/operations/vouchers'
import type {OwnedRoleCard} from '~/rolecards/records/card'
import {ownRoleCards, showDestructionMarkOption} from '~/rolecards/state/collection'
import {KEY_ABILITY_EXCHANGE_CARD_SELECTION_ENABLED, showCardDetails} from '~/rolecards/state/keys'
import {featureFlag} from '~/settings/featureFlags/state'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {Card} from '~/ui/layout/Card'
import {List} from '~/ui/layout/List'
import {EmptyState} from '~/ui/layout/LoadState'
import {Icon, ThemedIcon} from '~/ui/pictures/Icon'
import {centred} from '~/ui/styleConstants'
import {ThemedText} from '~/ui/Text'
import type {GlyphName} from '~assets/out/glyphs'

/**
 * The cell holds no state of its own; mode and mark come from the tab, so all cells change
 * together.
 */
interface CellProps {
  card: OwnedRoleCard
  width: number
  mode: 'browse' | 'mark' | 'exchange'
  isMarked: boolean
  /**
   * Called for marked and unmarked cards alike, since the tab passes a toggle.
   */
  onMark: (card: OwnedRoleCard) => void
}

/**
 * While browsing, the preview takes the press itself. In the other modes the preview has no
 * handler and a touchable layer on top takes the press, so a tap there cannot open the details.
 */
function Cell({card, width, mode, isMarked, onMark}: CellProps) {
  const dispatch = useDispatch()
  // Marks stay visible as a small skull after marking has ended.
  if (mode === 'browse')
    return (
      <RoleCardPreview roleCard={card} width={width} onPress={() => dispatch(showCardDetails(card))}>
        {isMarked && <Icon name="skull" size={14} color="white" containerStyle={styles.smallMark} />}
      </RoleCardPreview>
    )

  const isMarking = mode === 'mark'
  // Weekly free cards are ruled out in both modes. Marking accepts every other card; exchanging
  // also needs a filled slot among the first four, so a card with only its fifth slot filled is
  // dimmed and gets no layer. An offered card's preview is hidden from screen readers because the
  // layer already speaks its label, while a dimmed one stays readable.
  const isOffered = !card.weeklyFreeAdvancedRole && (isMarking || card.slots.slice(0, 4).some(Boolean))
  return (
    <View>
      <View aria-hidden={isOffered} style={!isOffered && styles.unavailable}>
        <RoleCardPreview roleCard={card} width={width} />
      </View>
      {isOffered && (
        <Touchable
          role={isMarking ? 'checkbox' : 'button'}
          aria-checked={isMarking ? isMarked : undefined}
          accessibilityLabel={cardLabel(card)}
          onPress={() => (isMarking ? onMark(card) : dispatch(showAbilityExchange(card)))}
          style={[styles.layer, isMarking && isMarked && styles.markedLayer]}
        >
          <Icon
            name={isMarking ? 'skull' : 'hand-point-up'}
            size={20}
            color={isMarking && isMarked ? 'white' : '#4a4260'}
            containerStyle={[styles.badge, isMarking && isMarked && styles.markedBadge]}
          />
        </Touchable>
      )}
    </View>
  )
}

/**
 * The tool shows nothing but an icon, so `label` is its only name for screen readers. `isOn`
 * changes just the accent.
 */
function Tool({icon, label, isOn, onPress}: {icon: GlyphName; label: string; isOn?: boolean; onPress: () => void}) {
  return (
    <Card accessibilityLabel={label} onPress={onPress} style={styles.tool}>
      <ThemedIcon name={icon} size={22} accent={isOn} />
    </Card>
  )
}

/**
 * Tools appear only when there are cards to use them on. The help dialog is therefore offered a
 * second time in the empty state, through the same `showInfo`.
 */
export function RoleCardsHubTabCards() {
  const dispatch = useDispatch()
  const cards = useQuery(ownRoleCards)
  const isExchanging = useQuery(KEY_ABILITY_EXCHANGE_CARD_SELECTION_ENABLED)
  const canMark = useQuery(showDestructionMarkOption)
  const canSort = useQuery(featureFlag('season33QOLEnabled'))
  // `cardWidth` goes to the cells and the rest of the grid measures to the list, so both come from
  // one calculation.
  const {cardWidth, ...grid} = useCardGrid()
  const marks = useDestructionMarks()
  // Not by the voucher's strip: at the end of a long list that is not mounted.
  const vouchers = useLoad(initAbilityExchangeVouchers())
  // Does nothing on mount and returns a cleanup for unmount. The flag is in the store and would
  // outlive the tab, which would then open in exchange mode the next time.
  useEffect(() => () => void dispatch(setAbilityExchangeCardSelectionEnabled(false)), [dispatch])

  const modeWithoutMarks = isExchanging ? 'exchange' : 'browse'
  // Marking wins when both are on. If marking is switched off while `isExchanging` is still true,
  // the tab falls back to `exchange` and not to `browse`.
  const mode = marks.isActive ? 'mark' : modeWithoutMarks
  const showInfo = () => void dispatch(showModal(MODAL_ROLE_CARDS_INFO))
  const upgrade = () => {
    // Called before the upgrade is opened, and not awaited: the upgrade is dispatched right after
    // it.
    marks.finish()
    dispatch(showRoleCardUpgrade())
  }
  return (
    <>
      {cards.length > 0 && (
        <View style={styles.tools}>
          <MainButton
            isFilled
            icon={{name: 'stars'}}
            title={strings.role_card_upgrade}
            onPress={upgrade}
            style={styles.upgrade}
          />
          {canSort && (
            <Tool
              icon="sort-alt"
              label={strings.sort_role_cards}
              onPress={() => dispatch(showModal(MODAL_SORT_ROLE_CARDS))}
            />
          )}
          {canMark && (
            <Tool
              icon="skull"
              label={marks.isActive ? strings.role_card_mark_done : strings.role_card_mark}
              isOn={marks.isActive}
              onPress={marks.toggleActive}
            />
          )}
          <Tool icon="question-circle" label={strings.role_cards_info_title} onPress={showInfo} />
        </View>
      )}
      {mode !== 'browse' && (
        <ThemedText role="status" variant="caption" style={styles.instructions}>
          {mode === 'mark' ? strings.role_card_mark_instructions : strings.role_card_exchange_instructions}
        </ThemedText>
      )}
      <List
        {...grid}
        testID="role-cards"
        items={cards}
        keyOf={card => card.id}
        draw={card => (
          <Cell card={card} width={cardWidth} mode={mode} isMarked={marks.isMarked(card)} onMark={marks.toggleCard} />
        )}
        header={<WeeklyFreeAdvancedRolesView />}
        empty={
          <>
            <EmptyState
              picture="icon_cards"
              title={strings.role_cards_none_title}
              text={strings.role_cards_none}
              action={{title: strings.loot_box_shop, onPress: () => NavigationService.push(SCREEN_SHOP)}}
            />
            <MainButton
              noBorder
              icon={{name: 'question-circle'}}
              title={strings.role_cards_info_title}
              onPress={showInfo}
              style={styles.info}
            />
          </>
        }
        footer={
          <>
            <AbilityExchangeVoucherView load={vouchers} />
            <OldPlayersBonusView />
            <RoleCardsIntroOfferView />
          </>
        }
      />
    </>
  )
}

/**
 * `layer` has an inset of 0 and the radius of the card, so the whole card is the touch target and
 * the tint of a marked card follows its corners. The round badges use half their size as radius,
 * such as 19 for 38; keep the two in step.
 */
const styles = StyleSheet.create({
  tools: {flexDirection: 'row', justifyContent: 'center', gap: 8, paddingHorizontal: 14, paddingVertical: 6},
  upgrade: {flex: 1, maxWidth: 400, paddingHorizontal: 8},
  tool: {...centred, width: 46, height: 46, padding: 0, borderRadius: 15},
  info: {alignSelf: 'center'},
  instructions: {textAlign: 'center', paddingHorizontal: 14, paddingBottom: 6},
  unavailable: {opacity: 0.35},
  layer: {position: 'absolute', inset: 0, alignItems: 'flex-end', padding: 4, borderRadius: BORDER_RADIUS},
  markedLayer: {backgroundColor: '#2a0a14aa'},
  badge: {...centred, width: 38, height: 38, borderRadius: 19, backgroundColor: '#fffffff0'},
  markedBadge: {backgroundColor: '#c4372f'},
  smallMark: {
    ...centred,
    position: 'absolute',
    top: -3,
    right: -3,
    width: 26,
    height: 26,
    borderRadius: 13,
    backgroundColor: '#c4372f',
  },
})
