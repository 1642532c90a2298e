/** What a role's details say about the player's cards of it. */
import {StyleSheet, View} from 'react-native'
import {succeeds} from '~/base/answers'
import {showAlert, showOnFailure} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {autoAdvancedRoles} from '~/core/state/ownPlayer'
import {showNotSaved} from '~/inventory/operations/notices'
import {setAutoPickAdvancedRole} from '~/inventory/operations/roleIcons'
import {CardRow} from '~/rolecards/components/CardRow'
import {enableDisableEquipMultipleCardsForRole} from '~/rolecards/operations/collection'
import {allowsSeveralCards, ownedRoleCardsForRole} from '~/rolecards/state/collection'
import type {Role} from '~/roles/records/role'
import {featureFlag} from '~/settings/featureFlags/state'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * What a checkbox with an explanation needs. It is controlled from outside and keeps no checked
 * state of its own.
 */
interface ChoiceProps {
  title: string
  help: string
  isOn: boolean
  /**
   * Has to carry the new value already: both users build it from the negated current one, so it
   * must be rebuilt whenever isOn changes.
   */
  toggle: Operation<Promise<unknown>>
}

/**
 * Shared by both settings below. The box follows isOn, so it changes when the parent passes a new
 * value rather than on the press itself.
 */
function Choice({title, help, isOn, toggle}: ChoiceProps) {
  const dispatch = useDispatch()
  // A failed toggle leads to the "not saved" notice instead of passing silently.
  const change = () => dispatch(showOnFailure(() => succeeds(() => dispatch(toggle)), showNotSaved()))
  const explain = () => dispatch(showAlert({title, msg: help}))
  return (
    <View style={styles.choice}>
      <ThemedCheckBox title={title} checked={isOn} onPress={() => void change()} containerStyle={styles.shrinks} />
      <ThemedIcon name="question-circle" size={22} onPress={explain} />
    </View>
  )
}

/**
 * Offers automatic picking of an advanced role, for which the store keeps a list of role ids.
 */
export function AutoPickAdvancedRole({role}: {role: Role}) {
  const cards = useQuery(ownedRoleCardsForRole(role))
  const isEnabled = useQuery(featureFlag('season31ChangesEnabled'))
  const isOn = useQuery(state => autoAdvancedRoles(state).includes(role.id))
  // Comes after the queries because hooks must run in the same order on every render. Without a
  // card that has an advanced role there is nothing to pick, so nothing is drawn.
  if (!isEnabled || !cards.some(card => card.advancedRoles.length)) return null
  return (
    <Choice
      title={strings.auto_select_advanced}
      help={strings.auto_select_advanced_info}
      isOn={isOn}
      toggle={setAutoPickAdvancedRole(role.id, !isOn)}
    />
  )
}

/**
 * Shows the player's cards of a role, a warning if none of them is equipped and, where it makes a
 * difference, the choice to equip several. With no cards at all, the role itself serves as base
 * role and the warning appears.
 */
export function CardsOfRole({role}: {role: Role}) {
  const themed = useStyles()
  const cards = useQuery(ownedRoleCardsForRole(role))
  const mayEquipSeveral = useQuery(featureFlag('equipMultipleRoleCardsActive'))
  // An advanced role's cards are equipped by their base role.
  const baseRole = cards[0]?.baseRole ?? role
  // Asked for the base role, the same one the toggle below changes. Using the advanced role here
  // would let the box and the setting drift apart.
  const allowsSeveral = useQuery(allowsSeveralCards(baseRole))
  const equippedCount = cards.filter(card => card.equipped).length
  // Two equipped cards are enough, so the setting can still be switched off then. Otherwise two
  // cards with advanced roles are needed: one equipped card and one advanced card give no choice.
  const hasChoice = equippedCount > 1 || cards.filter(card => card.advancedRoles.length).length > 1
  return (
    <View style={styles.cards}>
      {mayEquipSeveral && hasChoice && (
        <Choice
          title={strings.role_cards_equip_multiple}
          help={strings.role_cards_equip_multiple_info}
          isOn={allowsSeveral}
          toggle={enableDisableEquipMultipleCardsForRole(baseRole, !allowsSeveral)}
        />
      )}
      {!equippedCount && (
        <View style={themed.warning}>
          <ThemedIcon name="exclamation-triangle" size={18} accent />
          <ThemedText variant="small" style={styles.shrinks}>
            {strings.role_cards_role_not_equipped}
          </ThemedText>
        </View>
      )}
      <CardRow cards={cards} />
    </View>
  )
}

const styles = StyleSheet.create({
  choice: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8},
  shrinks: {flexShrink: 1},
  cards: {gap: 8},
})
/**
 * Kept apart from the fixed styles because the background comes from the current theme.
 */
const useStyles = themedStyles(({look}) => ({
  warning: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 10,
    borderRadius: 12,
    backgroundColor: look.well,
  },
}))
