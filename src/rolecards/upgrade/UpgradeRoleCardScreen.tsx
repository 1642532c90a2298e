/** First the card to upgrade is chosen, then the cards to give up for it. */
import {useEffect, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {showAlert} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_ROLE_CARDS_UPGRADE} from '~/base/screenIds'
import {sameItems, type Operation, type Query} from '~/base/store'
import {listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {ItemRarity} from '~/core/records/rarity'
import {loadActiveEventsWithRoleIcons} from '~/playerevents/operations'
import {ASPECT_RATIO, BORDER_RADIUS, rarityText, RoleCardPreview} from '~/rolecards/components/RoleCardPreview'
import {MODAL_UPGRADE_ROLE_CARD_CONFIRMATION} from '~/rolecards/dialogIds'
import {
  autoSelectCardsToSacrifice,
  deselectCardToUpgrade,
  handleSetUpgradeTargetRarity,
  toggleCardToUseDuringUpgrade,
} from '~/rolecards/operations/upgrade'
import {colorOfRarity, type OwnedRoleCard} from '~/rolecards/records/card'
import {highestOwnedRoleCardRarityNumber} from '~/rolecards/state/collection'
import {showCardDetails} from '~/rolecards/state/keys'
import {
  missingUpgradeCardsByRarity,
  missingUpgradeCardsColors,
  roleCardsAvailableDuringUpgrade,
  roleCardsToUseDuringUpgrade,
  roleCardToUpgrade,
  roleCardToUpgradePreview,
  targetUpgradeRarity,
} from '~/rolecards/state/upgrade'
import {EventBanners} from '~/rolecards/upgrade/EventBanners'
import {BeforeAndAfter} from '~/rolecards/upgrade/Stage'
import {UpgradeCardPickerView} from '~/rolecards/upgrade/UpgradeCardPickerView'
import {featureFlag} from '~/settings/featureFlags/state'
import {Motion} from '~/ui/animation/Motion'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {useIsLargeWindow} from '~/ui/layout/window'
import {ThemedIcon} from '~/ui/pictures/Icon'
import type {Mover} from '~/ui/sharedProps'
import {ThemedText} from '~/ui/Text'

/** Lower cards are taken only in full sets, so there can be some and yet none to take. */
const fillSelection =
  (onlyMarked: boolean): Operation =>
  (dispatch, getState) => {
    // Read before the dispatch, because the state afterwards holds the new selection and the two
    // have to be compared.
    const before = roleCardsToUseDuringUpgrade(getState())
    dispatch(autoSelectCardsToSacrifice(onlyMarked))
    // Equal lists mean that the automatic choice changed nothing, and the player is told so
    // instead of seeing a tap without effect. The check relies on the store being changed by the
    // time dispatch returns, so the operation must not put its selection off until later.
    if (sameItems(before, roleCardsToUseDuringUpgrade(getState())))
      dispatch(
        showAlert({
          title: strings.role_card_upgrade_title,
          msg: strings.role_card_upgrade_nothing_to_fill,
        }),
      )
  }

/** Several commons stand in for a rare card, so the number of missing cards can rise when one is chosen. */
const missingText: Query<string | undefined> = state => {
  // Counts are indexed by rarity number. Without counts, the empty list makes each lookup
  // undefined, so no rarity is missing and no text results.
  const counts = missingUpgradeCardsByRarity(state) ?? []
  // The filter's index serves as the rarity number, so the order of ItemRarity.ALL has to match
  // the numbers. A count of zero drops out like an absent one.
  const missing = ItemRarity.ALL.filter((_, rarity) => counts[rarity])
  // The text is for mixed shortages: counts of [2, 1] concern two rarities and give a text, while
  // [0, 1] leaves one and gives undefined.
  if (missing.length < 2) return undefined
  // The index is lost after filtering, so the number is looked up from the rarity. Its count
  // exists, because the filter kept no rarity without one.
  const ofEach = missing.map(rarity =>
    strings.formatString(
      strings.role_card_upgrade_cards_of_rarity,
      counts[ItemRarity.getNumberByRarity(rarity)]!,
      ItemRarity.getStringForRarity(rarity),
    ),
  )
  return strings.formatString(strings.role_card_upgrade_instructions_mixed, listText(ofEach))
}

/**
 * Both choices share this screen: without a card to upgrade it shows the empty place and the
 * invitation, with one it shows the card beside its preview. A tap on a listed card dispatches the
 * same toggle in both cases, so the operation, not the screen, decides what the tap means.
 */
export function UpgradeRoleCardScreen() {
  const dispatch = useDispatch()
  const roleCard = useQuery(roleCardToUpgrade)
  const preview = useQuery(roleCardToUpgradePreview)
  const selected = useQuery(roleCardsToUseDuringUpgrade)
  const available = useQuery(roleCardsAvailableDuringUpgrade)
  const slotColors = useQuery(missingUpgradeCardsColors)
  // The empty place and both cards share this width, so they stay equal in size when one takes the
  // place of the other.
  const width = useIsLargeWindow() ? 132 : 92
  // Null while a card is chosen, as the empty place is not mounted then; hence the optional call
  // below.
  const emptyPlace = useRef<Mover>(null)
  // React takes a value returned from an effect for its cleanup function, so void discards what
  // dispatch gives back.
  useEffect(() => void dispatch(loadActiveEventsWithRoleIcons()), [dispatch])
  const shakeEmptyPlace = () => void emptyPlace.current?.play('shake', {duration: 500, repeat: 3})
  // The query for the missing text is a hook inside a prop. It may stand there because the prop is
  // evaluated on each render; moved into one of the conditional branches, it would break the order
  // of hooks.
  return (
    <UpgradeCardPickerView
      // The list begins at its top again when it turns from one choice to the other.
      key={roleCard?.id}
      screenId={SCREEN_ROLE_CARDS_UPGRADE}
      title={strings.role_card_upgrade_title}
      eventBanners={<EventBanners />}
      selectedRoleCards={selected}
      availableRoleCards={available}
      slotColors={slotColors}
      missingText={useQuery(missingText)}
      listHeading={
        roleCard ? strings.role_card_upgrade_title_cards_available : strings.role_card_upgrade_title_cards_upgradable
      }
      noAvailableCardsMsg={
        roleCard
          ? strings.formatString(strings.role_card_upgrade_more_cards_required, rarityText(roleCard))
          : strings.role_card_upgrade_no_cards
      }
      onCardPressed={card => dispatch(toggleCardToUseDuringUpgrade(card))}
      onAutoPick={onlyMarked => dispatch(fillSelection(onlyMarked))}
      confirmationId={MODAL_UPGRADE_ROLE_CARD_CONFIRMATION}
      onUpgradeWithoutCard={roleCard ? undefined : shakeEmptyPlace}
    >
      {roleCard ? (
        <>
          <BeforeAndAfter
            before={<LabelledCard card={roleCard} width={width} onPress={() => dispatch(showCardDetails(roleCard))} />}
            after={preview && <LabelledCard card={preview} width={width} />}
          />
          <TargetRarities roleCard={roleCard} />
          <MainButton
            noBorder
            title={strings.role_card_upgrade_choose_another}
            onPress={() => dispatch(deselectCardToUpgrade())}
          />
        </>
      ) : (
        <View style={styles.invitation}>
          <Motion ref={emptyPlace} style={[styles.emptyPlace, {width, height: width * ASPECT_RATIO}]}>
            <ThemedIcon name="plus" size={28} disabled />
          </Motion>
          <View style={styles.words}>
            <ThemedText variant="title">{strings.role_card_upgrade_choose_title}</ThemedText>
            <ThemedText secondary>{strings.role_card_upgrade_choose_msg}</ThemedText>
          </View>
        </View>
      )}
    </UpgradeCardPickerView>
  )
}

interface LabelledCardProps {
  readonly card: OwnedRoleCard
  readonly width: number
  readonly onPress?: () => void
}
/**
 * The key is the rarity, so a preview for another target is mounted anew and pops in again instead
 * of changing in place.
 */
const LabelledCard = ({card, width, onPress}: LabelledCardProps) => (
  <Motion key={card.rarity} name="popIn" duration={300} style={styles.labelled}>
    <RoleCardPreview roleCard={card} width={width} hideEquippedBanner onPress={onPress} />
    <ThemedText variant="caption">{rarityText(card)}</ThemedText>
  </Motion>
)

/** A quick upgrade can pass several rarities, up to the highest that the player owns. */
function TargetRarities({roleCard}: {readonly roleCard: OwnedRoleCard}) {
  const dispatch = useDispatch()
  const isQuick = useQuery(featureFlag('quickRoleCardUpgradesEnabled'))
  const highestOwned = useQuery(highestOwnedRoleCardRarityNumber)
  const target = useQuery(targetUpgradeRarity)
  // Starts one above the card's own rarity and includes the highest owned, since slice leaves out
  // its end: from number 0 with a highest of 3, the numbers 1, 2 and 3 remain. Event cards are not
  // offered MYTHICAL.
  const rarities = ItemRarity.ALL.slice(roleCard.rarityNumber + 1, highestOwned + 1).filter(
    rarity => rarity !== 'MYTHICAL' || !roleCard.event,
  )
  // A single rarity leaves nothing to choose. This return has to stay below the hooks, which must
  // run on each render.
  if (!isQuick || rarities.length < 2) return null
  return (
    <View role="radiogroup" aria-label={strings.target_rarity} style={styles.rarities}>
      <ThemedText variant="caption" secondary style={styles.raritiesLabel}>
        {strings.target_rarity}
      </ThemedText>
      {rarities.map(rarity => (
        <Touchable
          key={rarity}
          role="radio"
          aria-checked={rarity === target}
          onPress={() => dispatch(handleSetUpgradeTargetRarity(rarity))}
          style={[styles.chip, {borderColor: colorOfRarity(rarity)}, rarity === target && styles.chosenChip]}
        >
          <ThemedText variant="caption" style={rarity === target && styles.chosenText}>
            {ItemRarity.getStringForRarity(rarity)}
          </ThemedText>
        </Touchable>
      ))}
    </View>
  )
}

/**
 * The label's full width in a wrapping row gives it a line of its own above the chips.
 */
const styles = StyleSheet.create({
  invitation: {flexDirection: 'row', alignItems: 'center', gap: 16},
  emptyPlace: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 3,
    borderStyle: 'dashed',
    borderColor: '#ffffff66',
    borderRadius: BORDER_RADIUS,
  },
  words: {flex: 1, gap: 6},
  labelled: {alignItems: 'center', gap: 6},
  rarities: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 6},
  raritiesLabel: {width: '100%', textAlign: 'center'},
  chip: {minHeight: 36, justifyContent: 'center', paddingHorizontal: 9, borderWidth: 3, borderRadius: 18},
  chosenChip: {backgroundColor: '#fff6e0'},
  chosenText: {color: '#2a2140'},
})
