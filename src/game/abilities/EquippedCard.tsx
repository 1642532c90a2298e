/** The role card that the own player has brought to this game. */
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {DashboardSummaryCard, summaryCardStyles} from '~/dashboard/components/DashboardSummaryCard'
import {useStoredToggle} from '~/dashboard/cards/useStoredToggle'
import {ownRoleCardId} from '~/game/abilities/state'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {RoleCardPreview} from '~/rolecards/components/RoleCardPreview'
import type {OwnedRoleCard} from '~/rolecards/records/card'
import {ownRoleCards, ownRoleCardsById} from '~/rolecards/state/collection'
import {showCardDetails} from '~/rolecards/state/keys'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/**
 * Looks up the id first and then the owned card under it. The result is undefined both when there
 * is no id and when the collection holds no card for it, so callers handle the two cases alike.
 */
export const equippedRoleCard: Query<OwnedRoleCard | undefined> = state => {
  const id = ownRoleCardId(state)
  return id === undefined ? undefined : ownRoleCardsById(state).get(id)
}
/**
 * Counts the cards that are owned, not the one in use, so it can be true while equippedRoleCard is
 * undefined.
 */
export const hasRoleCards: Query<boolean> = state => ownRoleCards(state).length > 0
/** Of interest only to those who own cards. */
export const ownCardsAreDisabled: Query<boolean> = state =>
  !!KEY_GAME_SETTINGS(state)?.roleCardsDisabled && hasRoleCards(state)

/** Beside the role's reveal in wide windows. */
export function EquippedRoleCardSummary() {
  const dispatch = useDispatch()
  const roleCard = useQuery(equippedRoleCard)
  // Takes precedence over the card below: if true, the placeholder appears even with a card
  // equipped, and its text names the setting. For a player without any cards it is false even in a
  // game that disables them, so that player reads the text about no card being equipped.
  const areDisabled = useQuery(ownCardsAreDisabled)
  // The default covers an undefined value from the hook: the card then starts folded, and
  // aria-expanded still gets a boolean.
  const [isOpen = false, toggle] = useStoredToggle('opened-role-card', true)
  return (
    <DashboardSummaryCard>
      <View style={[summaryCardStyles.content, styles.summary]}>
        {areDisabled || !roleCard ? (
          <View style={styles.row}>
            <Picture name="drafting_overlay" size={44} />
            <ThemedText variant="heading" style={styles.words}>
              {areDisabled ? strings.role_cards_not_enabled : strings.role_card_no_card_equipped_for_role}
            </ThemedText>
          </View>
        ) : (
          <>
            <Touchable onPress={toggle} aria-expanded={isOpen} style={styles.row}>
              <ThemedIcon name={isOpen ? 'angle-up' : 'angle-down'} size={18} />
              <ThemedText variant="heading">{strings.common_role_card}</ThemedText>
            </Touchable>
            {isOpen && (
              <View style={styles.centre}>
                <RoleCardPreview
                  roleCard={roleCard}
                  width={160}
                  hideEquippedBanner
                  onPress={() => dispatch(showCardDetails(roleCard))}
                />
              </View>
            )}
          </>
        )}
      </View>
    </DashboardSummaryCard>
  )
}

/** Under the description of the own role. */
export function EquippedRoleCardRow() {
  const dispatch = useDispatch()
  const roleCard = useQuery(equippedRoleCard)
  // There is no placeholder here, unlike in the summary, and the setting that disables cards is
  // not consulted. The return has to stay below the hooks, because React needs the same hooks in
  // the same order on each render.
  if (!roleCard) return null
  return (
    <View style={styles.row}>
      <RoleCardPreview
        roleCard={roleCard}
        width={68}
        hideEquippedBanner
        onPress={() => dispatch(showCardDetails(roleCard))}
      />
      <View style={styles.words}>
        <ThemedText variant="heading">{strings.common_role_card}</ThemedText>
        <ThemedText variant="small" secondary>
          {listText(roleCard.abilities.map(({name}) => name))}
        </ThemedText>
      </View>
    </View>
  )
}

/**
 * The words may shrink because the pictures beside them have a fixed width; without that, a long
 * list of abilities would run out of the row instead of wrapping.
 */
const styles = StyleSheet.create({
  summary: {gap: 12},
  row: {flexDirection: 'row', alignItems: 'center', gap: 12},
  centre: {alignItems: 'center'},
  words: {flexShrink: 1},
})
