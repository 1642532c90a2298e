import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {showRoleInGame} from '~/game/operations/rolesOverview'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {leaderMark} from '~/game/board/icons/groups'
import {TouchableIcon} from '~/game/board/icons/TouchableIcon'
import {KEY_SECONDARY_TEAM_INDICES} from '~/game/state/results'
import type {Role} from '~/roles/records/role'
import {Picture} from '~/ui/pictures/Picture'

interface RoleTileProps {
  readonly role: Query<Role | undefined>
  /** Not what the player is now, but what they were or seem to be. */
  readonly isPast?: boolean
  /** Whose group's number the role wears after the game. */
  readonly playerId?: string
  /** In place of the details: an explanation. */
  readonly hint?: string
  readonly onPress?: () => unknown
}
/** A role in a seat's column. A tap tells more about it. */
export function RoleTile({role: roleQuery, isPast = false, playerId = '', hint, onPress}: RoleTileProps) {
  const dispatch = useDispatch()
  const role = useQuery(roleQuery)
  const group = useQuery(state => KEY_SECONDARY_TEAM_INDICES(state)[playerId])
  if (!role) return null
  const leads = group ? leaderMark(role, group) : undefined
  const details = !isPast ? () => dispatch(showRoleInGame(role)) : undefined
  return (
    <TouchableIcon label={role.name} hint={hint} onPress={onPress ?? details}>
      {leads ? (
        <Picture name={leads} style={styles.icon} />
      ) : (
        <GameRoleIconImage role={role} small style={styles.icon} />
      )}
      {isPast && <View style={styles.veil} />}
    </TouchableIcon>
  )
}
const styles = StyleSheet.create({
  icon: {width: '100%', height: '100%'},
  veil: {
    position: 'absolute',
    top: '4%',
    right: '4%',
    bottom: '4%',
    left: '4%',
    borderRadius: 99,
    backgroundColor: '#1c1f4b',
    opacity: 0.55,
  },
})
