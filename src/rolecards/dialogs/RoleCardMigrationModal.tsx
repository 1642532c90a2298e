/*
 * Lets the player choose, card by card, which role pair each migrated card should get. The dialog
 * pages through the available migrations and collects the choices in one record, keyed by card id.
 * Submitting is offered once every card has a choice, and then the whole record is sent in a
 * single operation.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {succeeds} from '~/base/answers'
import {showError, showOnFailure} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {RoleCardPreview} from '~/rolecards/components/RoleCardPreview'
import {migrateRoleCards} from '~/rolecards/operations/collection'
import {OwnedRoleCard} from '~/rolecards/records/card'
import type {RoleCardMigrationOption} from '~/rolecards/records/responses'
import {ownRoleCardsById} from '~/rolecards/state/collection'
import {KEY_AVAILABLE_CARD_MIGRATIONS} from '~/rolecards/state/keys'
import {Touchable} from '~/ui/buttons/Touchable'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {breakableName} from '~/base/texts/breakableName'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Shows one migration at a time: the card as it is now, and below it the options as a radio group.
 */
export function RoleCardMigrationModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const themed = useStyles()
  const migrations = useQuery(KEY_AVAILABLE_CARD_MIGRATIONS) ?? []
  const cardsById = useQuery(ownRoleCardsById)
  const [index, setIndex] = useState(0)
  // Maps a card id to the id of the chosen option. It covers all pages, so going back shows the
  // earlier choice, and it is the very record passed to migrateRoleCards.
  const [selection, setSelection] = useState<Readonly<Record<string, string>>>({})
  const [isLoading, setIsLoading] = useState(false)

  const migration = migrations[index]
  // Covers an empty or absent list as well as an index past its end. It has to stay below the
  // hooks, which must run on every render.
  if (!migration) return null
  const {cardId, baseRole, advancedRole, options} = migration
  // An empty card stands in when the collection lacks this id, so the previews still have
  // something to copy from.
  const card = cardsById.get(cardId) ?? new OwnedRoleCard()
  // Copies the card with another role pair, for the current state and the options alike, so that
  // they differ just in their roles. A pair without a base role keeps the card's own, and one
  // without an advanced role gives an empty list.
  const cardAs = (pair: Pick<RoleCardMigrationOption, 'baseRole' | 'advancedRole'>) =>
    card.copy({baseRole: pair.baseRole ?? card.baseRole, advancedRoles: pair.advancedRole ? [pair.advancedRole] : []})

  // Sends all choices together. It does not close the dialog itself, and the selection is left
  // untouched, so the choices are still there after a failure.
  const submit = async () => {
    setIsLoading(true)
    const migrate = () => succeeds(() => dispatch(migrateRoleCards(selection)))
    // Awaited so that the loading state lasts until the operation has settled.
    await dispatch(showOnFailure(migrate, showError(strings.role_card_equip_failed)))
    setIsLoading(false)
  }
  // Going on requires a choice for the current card. With three migrations the button can appear
  // at index 0 and 1, but not at index 2.
  const hasNext = !!selection[cardId] && index < migrations.length - 1
  // Checks all cards, not just the current one. After going back from a finished last page, both
  // Next and Submit are therefore available.
  const isComplete = migrations.every(each => selection[each.cardId])
  return (
    <Dialog
      staysOpenOnTouchBeside
      title={strings.formatString(strings.role_card_migration_title, index + 1, migrations.length)}
      isLoading={isLoading}
      doNotHideOnBtnTouch
      buttons={[
        hasNext && {title: strings.common_next, onPress: () => setIndex(index + 1)},
        index > 0 && {title: strings.common_previous, onPress: () => setIndex(index - 1)},
      ]}
      {...(isComplete && {positiveBtnText: strings.common_submit, handlePositive: submit})}
      negativeBtnText={strings.common_cancel}
      handleNegative={close}
    >
      <View style={styles.current}>
        <RoleCardPreview roleCard={cardAs(migration)} width={84} hideEquippedBanner />
        <ThemedText style={styles.description}>
          {strings.formatString(strings.role_card_migration_desc, advancedRole?.name, baseRole?.name)}
        </ThemedText>
      </View>
      <View style={themed.panel}>
        <ThemedText variant="heading" style={styles.centred}>
          {strings.role_card_migration_pick_one}
        </ThemedText>
        <View role="radiogroup" accessibilityLabel={strings.role_card_migration_pick_one} style={styles.options}>
          {options.map(option => (
            <Touchable
              key={option.id}
              role="radio"
              aria-checked={selection[cardId] === option.id}
              accessibilityLabel={option.advancedRole?.name}
              onPress={() => setSelection({...selection, [cardId]: option.id})}
              style={[styles.option, selection[cardId] === option.id && themed.chosen]}
            >
              <RoleCardPreview roleCard={cardAs(option)} width={80} hideEquippedBanner />
              <ThemedText variant="caption" style={styles.centred}>
                {breakableName(option.advancedRole?.name ?? '')}
              </ThemedText>
            </Touchable>
          ))}
        </View>
      </View>
    </Dialog>
  )
}

const styles = StyleSheet.create({
  current: {flexDirection: 'row', alignItems: 'center', gap: 14, marginVertical: 10},
  description: {flex: 1},
  centred: {textAlign: 'center'},
  options: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center'},
  option: {width: 94, gap: 4, padding: 4, borderWidth: 3, borderRadius: 14, borderColor: 'transparent'},
})
/**
 * The chosen style just recolors the 3 wide border that each option already has in transparent, so
 * choosing one does not move the layout.
 */
const useStyles = themedStyles(({look}) => ({
  panel: {gap: 6, paddingVertical: 10, marginBottom: 8, borderRadius: 16, backgroundColor: look.well},
  chosen: {borderColor: look.accent},
}))
