/** The selected talisman, and what can be done with it. */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {showAlert} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {amountText, percentText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {Talisman} from '~/core/records/talisman'
import {
  InventoryPreviewCard,
  PreviewButtons,
  PreviewCardText,
  usePreviewPictureSize,
} from '~/inventory/components/InventoryPreviewCard'
import {OwnedTalismanImage} from '~/inventory/components/TalismanImage'
import {handleClaimItem, handleShowUpgradeTalismanModal} from '~/inventory/operations/claiming'
import {invertTalisman, openCraftScreen, toggleTalisman} from '~/inventory/operations/talismans'
import {KEY_SELECTED_TALISMAN} from '~/inventory/state/dressing'
import {ownsTalismansPremium} from '~/inventory/state/inventory'
import {selectedOwnedTalisman} from '~/inventory/state/outfit'
import {canClaimTalisman, canUpgradeTalisman, strengthOf} from '~/inventory/state/talismans'
import {checkAndShowTalismanMigrationHint, showTalismanAdvancedRoleHelpModal} from '~/rolecards/operations/talismans'
import {equippedRoleCardForRole} from '~/rolecards/state/collection'
import {PriceButton} from '~/shop/purchase/Price'
import {MainButton} from '~/ui/buttons/MainButton'
import {useIsLargeWindow} from '~/ui/layout/window'
import {ThemedIcon} from '~/ui/pictures/Icon'

/**
 * Builds the help text and returns the showAlert action for the caller to dispatch; nothing is
 * shown by calling this alone. The paragraphs are joined by blank lines in the order in which they
 * are pushed, three in all, or four for premium owners.
 */
function help(ownsPremium: boolean) {
  const paragraphs = [strings.common_talisman_help_1, strings.common_talisman_help_2]
  // Pushed before the third paragraph, so that the words on inverting directly follow the second
  // one. The fraction 0.2 goes through percentText before it is put into the sentence.
  if (ownsPremium) paragraphs.push(strings.formatString(strings.common_talisman_help_2_inverted, percentText(0.2)))
  paragraphs.push(strings.common_talisman_help_3)
  return showAlert({
    title: strings.common_talismans,
    msg: paragraphs.join('\n\n'),
  })
}

/**
 * Shows one of two rows of buttons: equipping and claiming at first, or upgrading, inverting and
 * crafting while isEditing is set. The pen button leads to the second row and the done button
 * back.
 */
function TalismanButtons({talisman}: {talisman: Talisman}) {
  const dispatch = useDispatch()
  // This selector takes no argument, so the component has to be rendered for the selected
  // talisman, as TalismanPreview does. The result may be undefined, which is why it is checked
  // before use below.
  const owned = useQuery(selectedOwnedTalisman)
  const ownsPremium = useQuery(ownsTalismansPremium)
  const canClaim = useQuery(canClaimTalisman(talisman))
  const canUpgrade = useQuery(canUpgradeTalisman(talisman))
  const card = useQuery(equippedRoleCardForRole(talisman.role))
  // Local to one talisman: the parent sets the talisman's id as key, so another selection mounts
  // this anew and starts with the first row.
  const [isEditing, setIsEditing] = useState(false)

  if (isEditing)
    return (
      <PreviewButtons>
        {canUpgrade && (
          <MainButton
            medium
            title={strings.common_upgrade}
            onPress={() => dispatch(handleShowUpgradeTalismanModal())}
          />
        )}
        {ownsPremium && owned && (
          <MainButton
            medium
            title={
              owned.inverted ? strings.inventory_talisman_invert_disable : strings.inventory_talisman_invert_enable
            }
            onPress={() => dispatch(invertTalisman(owned))}
          />
        )}
        {ownsPremium && (
          <MainButton
            medium
            title={strings.talisman_crafting_confirmation_craft}
            onPress={() => dispatch(openCraftScreen(talisman))}
          />
        )}
        <MainButton medium isFilled title={strings.common_done} onPress={() => setIsEditing(false)} />
      </PreviewButtons>
    )
  // The double negation matters where a number is the condition: with a count of 0, a bare
  // `owned?.count &&` would give React the number 0 to render instead of nothing. The price button
  // is filled just when the equip button is absent, so the two are not both emphasised.
  return (
    <PreviewButtons>
      {!!owned?.count && (
        <MainButton
          medium
          isFilled
          noSound
          title={owned.equipped ? strings.role_card_unequip : strings.role_card_equip}
          onPress={() => dispatch(toggleTalisman(talisman))}
        />
      )}
      {canClaim && (
        <PriceButton
          medium
          isFilled={!owned?.count}
          price={talisman.costInSilver}
          currency="gold"
          onPress={() => dispatch(handleClaimItem(talisman))}
        />
      )}
      {!!card?.advancedRoles.length && (
        <MainButton
          medium
          title={strings.role_card_advanced_role}
          onPress={() => dispatch(showTalismanAdvancedRoleHelpModal(card))}
        />
      )}
      {(canUpgrade || ownsPremium) && (
        <MainButton medium icon={{name: 'pen'}} title={strings.common_edit} onPress={() => setIsEditing(true)} />
      )}
    </PreviewButtons>
  )
}

/**
 * Draws the selected talisman with its odds and help icon, and leaves its buttons to
 * TalismanButtons in the footer.
 */
export function TalismanPreview() {
  const dispatch = useDispatch()
  const talisman = useQuery(KEY_SELECTED_TALISMAN)
  // Asked before the check for a missing talisman, because hooks must run in the same order on
  // each render. strengthOf therefore has to accept an empty selection.
  const strength = useQuery(strengthOf(talisman))
  const ownsPremium = useQuery(ownsTalismansPremium)
  const size = usePreviewPictureSize()
  const isLarge = useIsLargeWindow()
  // Runs on mount, whether or not a talisman is selected. React takes what dispatch returns as the
  // effect's result, so the operation must return nothing or a cleanup function.
  useEffect(() => dispatch(checkAndShowTalismanMigrationHint()), [dispatch])
  // Has to stay below the last hook; returning earlier would change the number of hooks between
  // renders.
  if (!talisman) return null
  return (
    <InventoryPreviewCard besideTools footer={<TalismanButtons key={talisman.id} talisman={talisman} />}>
      <View style={{width: size}}>
        <OwnedTalismanImage talisman={talisman} />
      </View>
      <PreviewCardText
        title={talisman.name}
        text={strings.formatString(strings.inventory_talisman_odds, amountText(strength))}
      />
      <ThemedIcon
        name="question-circle"
        size={22}
        containerStyle={isLarge ? styles.corner : styles.beside}
        onPress={() => dispatch(help(ownsPremium))}
      />
    </InventoryPreviewCard>
  )
}

/**
 * The negative offsets let the help icon reach 8 points past its place: over the card's corner in
 * a large window, into the space around it otherwise.
 */
const styles = StyleSheet.create({
  corner: {position: 'absolute', top: -8, right: -8},
  beside: {alignSelf: 'flex-start', margin: -8},
})
