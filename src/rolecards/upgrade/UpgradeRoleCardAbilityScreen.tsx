/*
 * Shows the screen on which a player picks cards to give up for raising one ability by a tier. The
 * card, its ability, the chosen cards, the available ones and the required number come from the
 * store, and a tap on a card goes back to the store as a toggle, so the screen holds no selection
 * of its own. The picker view receives both lists, the open slots and the id of the confirmation
 * dialog, while the card with its two tiers is passed in as children.
 */
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_ROLE_CARDS_ABILITY_UPGRADE} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {RoleCardPreview} from '~/rolecards/components/RoleCardPreview'
import {MODAL_UPGRADE_ROLE_CARD_ABILITY_CONFIRMATION} from '~/rolecards/dialogIds'
import {toggleCardToUseDuringAbilityUpgrade} from '~/rolecards/operations/upgrade'
import {KEY_ROLE_CARD_ABILITY_UPGRADE_ABILITY, showCardDetails} from '~/rolecards/state/keys'
import {
  roleCardAbilityUpgradeAvailableCards,
  roleCardAbilityUpgradeCardsToUse,
  roleCardAbilityUpgradeCardToUpgrade,
  roleCardAbilityUpgradeRequiredCardsCount,
} from '~/rolecards/state/upgrade'
import {AbilityRow} from '~/rolecards/upgrade/AbilityRow'
import {UpgradeCardPickerView} from '~/rolecards/upgrade/UpgradeCardPickerView'
import {useIsLargeWindow} from '~/ui/layout/window'
import {colors} from '~/ui/palette'
import {Icon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

export function UpgradeRoleCardAbilityScreen() {
  const dispatch = useDispatch()
  const {look} = useTheme()
  const isLarge = useIsLargeWindow()
  const roleCard = useQuery(roleCardAbilityUpgradeCardToUpgrade)
  const ability = useQuery(KEY_ROLE_CARD_ABILITY_UPGRADE_ABILITY)
  const selected = useQuery(roleCardAbilityUpgradeCardsToUse)
  const available = useQuery(roleCardAbilityUpgradeAvailableCards)
  const requiredCount = useQuery(roleCardAbilityUpgradeRequiredCardsCount)
  // Both the card and the ability have to be there. If either is missing, the screen shows the
  // text that the card is gone, asks for no open slots and hands over a callback that does
  // nothing.
  const hasCard = roleCard && ability
  // Open slots are the required number less the chosen ones: with three required and one chosen,
  // two muted slots remain. An ability without a next tier appears in both rows, since the second
  // row falls back to it.
  return (
    <UpgradeCardPickerView
      screenId={SCREEN_ROLE_CARDS_ABILITY_UPGRADE}
      title={strings.role_card_ability_upgrade_title}
      selectedRoleCards={selected}
      availableRoleCards={available}
      slotColors={Array.from({length: hasCard ? requiredCount - selected.length : 0}, () => look.muted)}
      listHeading={strings.role_card_upgrade_title_cards_available}
      noAvailableCardsMsg={strings.formatString(
        strings.role_card_upgrade_ability_more_cards_required,
        ability?.name ?? '',
      )}
      onCardPressed={card => dispatch(toggleCardToUseDuringAbilityUpgrade(card))}
      confirmationId={MODAL_UPGRADE_ROLE_CARD_ABILITY_CONFIRMATION}
      onUpgradeWithoutCard={hasCard ? undefined : () => {}}
    >
      {hasCard ? (
        <>
          <View style={styles.sides}>
            <RoleCardPreview
              roleCard={roleCard}
              width={isLarge ? 96 : 76}
              hideEquippedBanner
              onPress={() => dispatch(showCardDetails(roleCard))}
            />
            <View style={styles.tiers}>
              <AbilityRow roleCard={roleCard} ability={ability} />
              <Icon name="arrow-down" size={22} color={colors.accent} />
              <AbilityRow roleCard={roleCard} ability={ability.nextTierAbility ?? ability} />
            </View>
          </View>
          <ThemedText variant="small" secondary style={styles.centred}>
            {strings.formatString(strings.role_card_ability_upgrade_description, ability.tier, ability.tier + 1)}
          </ThemedText>
        </>
      ) : (
        <ThemedText style={styles.centred}>{strings.role_card_upgrade_card_gone}</ThemedText>
      )}
    </UpgradeCardPickerView>
  )
}

const styles = StyleSheet.create({
  sides: {flexDirection: 'row', alignItems: 'center', gap: 14},
  tiers: {flex: 1, gap: 6},
  centred: {textAlign: 'center'},
})
