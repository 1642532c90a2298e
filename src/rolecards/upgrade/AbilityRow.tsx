/*
 * Draws an ability as a picture beside its name, tier and description. The row builds on the
 * picture and the tier text, which are exported too so that they can be used without it. All of it
 * is computed from the props, and no state is read or kept.
 */
import {StyleSheet, View} from 'react-native'
import {isolated} from '~/base/texts/direction'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {RoleCardAbilityPreview} from '~/rolecards/components/RoleCardAbilityPreview'
import type {RoleCardAbility} from '~/rolecards/records/ability'
import type {OwnedRoleCard} from '~/rolecards/records/card'
import {ThemedText} from '~/ui/Text'

interface AbilityProps {
  /** Gives the picture its colour; the ability need not be on it. */
  readonly roleCard: OwnedRoleCard
  readonly ability: RoleCardAbility
}

/**
 * The index stays 0 whatever the ability is, so the override alone says which one is meant.
 */
export const AbilityPicture = ({roleCard, ability, size}: AbilityProps & {readonly size: number}) => (
  <RoleCardAbilityPreview roleCard={roleCard} abilityIdx={0} abilityOverride={ability} size={size} />
)
export const tierText = ({tier}: RoleCardAbility) => strings.formatString(strings.tier_label, tier)

export const AbilityRow = ({roleCard, ability}: AbilityProps) => (
  <View style={styles.row}>
    <AbilityPicture roleCard={roleCard} ability={ability} size={40} />
    <View style={styles.words}>
      <ThemedText variant="heading">{ability.name}</ThemedText>
      <ThemedText variant="small">{labelled(tierText(ability), isolated(ability.description))}</ThemedText>
    </View>
  </View>
)

/**
 * The words take the width that the 40 wide picture and the gap leave over, so a long description
 * wraps beside the picture.
 */
const styles = StyleSheet.create({
  row: {flexGrow: 1, flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 12},
  words: {flex: 1},
})
