/*
 * Shows the weekly free cards in two stages: sample cards with a claim button, then the received
 * cards with their advanced roles. `useClaim` holds the state that moves the dialog from one to
 * the other, and a caller can skip the first stage by opening it with `claim` set.
 */
import {useEffect, useEffectEvent, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {EquippedRoleIconImage} from '~/inventory/components/RoleIconImage'
import {CardFan} from '~/rolecards/components/CardFan'
import {MODAL_WEEKLY_FREE_ADVANCED_ROLES} from '~/rolecards/dialogIds'
import {useClaim} from '~/rolecards/dialogs/useClaim'
import {claimWeeklyFreeAdvancedRoles} from '~/rolecards/operations/collection'
import {UNCLAIMED_WEEKLY_CARDS} from '~/rolecards/records/examples'
import {KEY_WEEKLY_FREE_ADVANCED_ROLES_CLAIMABLE_COUNT} from '~/rolecards/state/keys'
import {useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'

export function WeeklyFreeAdvancedRolesModal() {
  const {claim: claimsAtOnce} = useDialogData(MODAL_WEEKLY_FREE_ADVANCED_ROLES)
  // As it was on opening: the claim sets it to 0.
  const [count] = useState(useQuery(KEY_WEEKLY_FREE_ADVANCED_ROLES_CLAIMABLE_COUNT))
  const {newCards, claim, buttons} = useClaim(claimWeeklyFreeAdvancedRoles)
  // `claim` is a new function on each render. As a dependency it would run the effect again after
  // each state change and claim repeatedly.
  const claimOnOpening = useEffectEvent(claim)
  useEffect(() => {
    if (claimsAtOnce) void claimOnOpening()
  }, [claimsAtOnce])

  // The first card goes in the middle of the fan, so the roles are reordered to read from left to
  // right.
  const [middle, left, right] = newCards ?? []
  // A missing card or one without an advanced role becomes an empty array, which `flatMap` drops:
  // two cards give at most two rows.
  const newRoles = [left, middle, right].flatMap(card => card?.advancedRoles[0] ?? [])
  return (
    <Dialog
      header={<CardFan cards={newCards ?? UNCLAIMED_WEEKLY_CARDS.slice(0, count)} />}
      title={strings.weekly_free_advanced_roles}
      msg={newCards ? undefined : strings.formatString(strings.weekly_free_advanced_roles_description, count)}
      {...buttons}
    >
      {newRoles.map(role => (
        <View key={role.id} style={styles.role}>
          <EquippedRoleIconImage role={role} style={styles.icon} />
          <View style={styles.texts}>
            <ThemedText variant="heading">{role.name}</ThemedText>
            <ThemedText variant="small">{role.description}</ThemedText>
          </View>
        </View>
      ))}
    </Dialog>
  )
}

const styles = StyleSheet.create({
  role: {flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 6},
  icon: {width: 56, height: 56},
  texts: {flex: 1},
})
