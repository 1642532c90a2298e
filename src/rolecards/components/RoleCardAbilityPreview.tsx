/*
 * Draws one square slot of a card, with every measure derived from `size` so that it scales with
 * the card around it. An advanced role returns early as a bare icon; otherwise the slot's ability
 * picks the picture, background and tier mark, and an empty slot becomes a lock.
 */
import {StyleSheet, View} from 'react-native'
import {EquippedRoleIconImage} from '~/inventory/components/RoleIconImage'
import type {RoleCardAbility} from '~/rolecards/records/ability'
import type {OwnedRoleCard} from '~/rolecards/records/card'
import {Icon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/**
 * Negative so that it can't match an index of `slots`. With no advanced role on the card, the
 * lookup at -1 finds nothing and, without an override, the lock is drawn.
 */
export const ADVANCED_ROLE_SLOT = -1
/** Smaller slots show the tier as dots. */
const MIN_SIZE_FOR_NUMBER = 36

interface RoleCardAbilityPreviewProps {
  roleCard: OwnedRoleCard
  /** 0 to 4, or `ADVANCED_ROLE_SLOT`. */
  abilityIdx: number
  size?: number
  /**
   * Drawn in place of the slot's own ability, even if that slot is empty. It has no effect when
   * the advanced role is drawn.
   */
  abilityOverride?: RoleCardAbility | undefined
}

/** One slot of a card: its ability and tier, its advanced role, or a lock. */
export function RoleCardAbilityPreview({
  roleCard,
  abilityIdx,
  size = 40,
  abilityOverride,
}: RoleCardAbilityPreviewProps) {
  const square = {width: size, height: size}
  const [advancedRole] = roleCard.advancedRoles
  if (abilityIdx === ADVANCED_ROLE_SLOT && advancedRole)
    return <EquippedRoleIconImage role={advancedRole} style={square} />

  const ability = abilityOverride ?? roleCard.slots[abilityIdx]
  const tier = ability?.tier ?? 0
  const badge = size * 0.42
  // An unknown ability keeps its picture but shows no tier in either form.
  const hasTier = !!ability && !ability.isUnknown
  // One dot per tier, and none for tier 1. A slot of size 20 with tier 3 gets three dots 4 wide; a
  // slot of size 40 gets a number in a badge 16.8 wide instead.
  const pip = {width: size * 0.2, height: size * 0.2}
  return (
    <View
      aria-hidden
      style={[
        styles.socket,
        square,
        {backgroundColor: ability ? roleCard.colorDarken01 : '#00000040', borderRadius: size * 0.3},
      ]}
    >
      {ability ? (
        <Picture name={ability.iconName} size={size * 0.92} />
      ) : (
        <Icon name="lock" size={size * 0.42} color="#ffffff70" />
      )}
      {hasTier && size < MIN_SIZE_FOR_NUMBER && tier > 1 && (
        <View style={styles.pips}>
          {Array.from({length: tier}, (_, index) => (
            <View key={index} style={[styles.pip, pip]} />
          ))}
        </View>
      )}
      {hasTier && size >= MIN_SIZE_FOR_NUMBER && (
        <ThemedText
          style={[styles.tier, {width: badge, borderRadius: badge / 2, fontSize: badge * 0.75, lineHeight: badge}]}
        >
          {tier}
        </ThemedText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  socket: {alignItems: 'center', justifyContent: 'center'},
  pips: {position: 'absolute', bottom: '-12%', flexDirection: 'row'},
  pip: {borderWidth: 0.5, borderRadius: 9, borderColor: '#2a2140', backgroundColor: '#ffe9a8'},
  tier: {
    position: 'absolute',
    right: '-8%',
    bottom: '-12%',
    overflow: 'hidden',
    backgroundColor: '#ffe9a8',
    color: '#2a2140',
    fontWeight: '800',
    textAlign: 'center',
  },
})
