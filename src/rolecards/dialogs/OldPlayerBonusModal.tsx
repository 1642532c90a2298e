/*
 * Presents the bonus cards for veteran players and lets them be claimed. Before the claim the
 * dialog shows example cards and the bonus roles, with the player's own wins highlighted. Once
 * useClaim delivers the new cards, they replace the examples, the message changes and the role
 * list disappears.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {EquippedRoleIconImage} from '~/inventory/components/RoleIconImage'
import {loadStatsOfEachRole} from '~/profile/operations/stats'
import {KEY_STATS_OF_EACH_ROLE} from '~/profile/state/stats'
import {CardFan} from '~/rolecards/components/CardFan'
import {useClaim} from '~/rolecards/dialogs/useClaim'
import {claimOldPlayerBonus} from '~/rolecards/operations/collection'
import {VETERAN_CARDS} from '~/rolecards/records/examples'
import {VETERAN_BONUS_ROLES} from '~/rolecards/records/veteranBonus'
import {ownRoleCards} from '~/rolecards/state/collection'
import {Dialog} from '~/ui/dialog/Dialog'
import {LoadState} from '~/ui/layout/LoadState'
import {ThemedText} from '~/ui/Text'

/**
 * Loads the player's statistics per role and counts for how many bonus roles there is a win.
 */
function BonusRoles() {
  const load = useLoad(loadStatsOfEachRole())
  const stats = useQuery(KEY_STATS_OF_EACH_ROLE)
  // A role counts with at least one win. Missing statistics, a missing entry or a winCount of 0
  // all leave it out, so before any data the count is 0.
  const won = VETERAN_BONUS_ROLES.filter(role => stats?.some(({roleId, winCount}) => roleId === role.id && !!winCount))
  // The rest is drawn after the won roles and faded. Both lists keep the order of
  // VETERAN_BONUS_ROLES.
  const others = VETERAN_BONUS_ROLES.filter(role => !won.includes(role))
  return (
    <LoadState load={load}>
      <ThemedText variant="caption" style={styles.count}>
        {strings.formatString(strings.veteran_player_cards_bonus_count, won.length, VETERAN_BONUS_ROLES.length)}
      </ThemedText>
      <View style={styles.roles}>
        {[...won, ...others].map(role => (
          <EquippedRoleIconImage
            key={role.id}
            role={role}
            alt={role.name}
            style={[styles.role, !won.includes(role) && styles.faded]}
          />
        ))}
      </View>
    </LoadState>
  )
}

/**
 * The presence of newCards is the switch between the two states of the dialog.
 */
export function OldPlayerBonusModal() {
  // Read from the store on each change, so the claimed message can name the current size of the
  // collection.
  const ownedCount = useQuery(state => ownRoleCards(state).length)
  const {newCards, buttons} = useClaim(claimOldPlayerBonus)
  return (
    <Dialog
      header={<CardFan cards={newCards ?? VETERAN_CARDS} />}
      title={strings.veteran_player_cards_bonus_title}
      msg={
        newCards
          ? strings.formatString(strings.veteran_player_cards_bonus_claimed, newCards.length, ownedCount)
          : strings.veteran_player_cards_bonus
      }
      {...buttons}
    >
      {!newCards && <BonusRoles />}
    </Dialog>
  )
}

const styles = StyleSheet.create({
  count: {textAlign: 'center', marginVertical: 8},
  roles: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 4, paddingBottom: 8},
  role: {width: 34, height: 34},
  faded: {opacity: 0.25},
})
