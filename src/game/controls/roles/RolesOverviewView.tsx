import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {showRoleInGame} from '~/game/controls/roles/operations'
import {playersPresent, rolesAreSecret, rolesInGame, type RoleInGame} from '~/game/controls/roles/state'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {useHasThreeColumns} from '~/game/screen/layouts/columns'
import {gameIsRunning} from '~/game/state/queries/status'
import {setting} from '~/settings/state'
import {Card} from '~/ui/layout/Card'
import {TouchableHighlight} from '~/ui/buttons/Pressable'
import {inRows} from '~/ui/layout/rows'
import {ThemedText} from '~/ui/Text'

/** Wide windows: a place for each seat's role. A role fades when nobody who had it lives. */
export function RolesOverviewView() {
  const roles = useQuery(rolesInGame)
  const secret = useQuery(rolesAreSecret)
  const hasThree = useHasThreeColumns()
  const hidesNames = useQuery(setting('webHideRoleNames')) ?? false
  const places = roles.flatMap(entry => Array.from({length: entry.count}, () => entry))
  const perRow = places.length > 16 || !hasThree ? 8 : 4
  // Before the roles are known an empty card would only be a riddle.
  if (!secret && !places.length) return null
  return (
    <Card style={styles.board} testID="role-board">
      {secret ? (
        <ThemedText secondary style={styles.secret}>
          {strings[secret]}
        </ThemedText>
      ) : (
        inRows(places, perRow).map((row, line) => (
          <View key={line} style={styles.row}>
            {Array.from({length: perRow}, (_, i) =>
              row[i] ? (
                <Place key={i} entry={row[i]} index={line * perRow + i} showsName={perRow === 4 && !hidesNames} />
              ) : (
                <View key={i} style={styles.place} />
              ),
            )}
          </View>
        ))
      )}
    </Card>
  )
}

function Place({
  entry: {role, count, dead},
  index,
  showsName,
}: {
  readonly entry: RoleInGame
  readonly index: number
  readonly showsName: boolean
}) {
  const dispatch = useDispatch()
  const isRunning = useQuery(gameIsRunning)
  const isTaken = useQuery(state => index < playersPresent(state))
  const isGone = isRunning && dead >= count
  return (
    <TouchableHighlight
      style={[styles.place, (isGone || !(isRunning || isTaken)) && styles.faint]}
      onPress={() => dispatch(showRoleInGame(role))}
      accessibilityLabel={isGone ? `${role.name}, ${strings.roles_all_dead}` : role.name}
    >
      <GameRoleIconImage role={role} style={[styles.icon, showsName && styles.named]} />
      {showsName && (
        <ThemedText variant="small" numberOfLines={2} style={[styles.name, isGone && styles.struck]}>
          {role.name}
        </ThemedText>
      )}
    </TouchableHighlight>
  )
}

const styles = StyleSheet.create({
  board: {padding: 10, gap: 6},
  secret: {textAlign: 'center', padding: 18},
  row: {flexDirection: 'row', gap: 4},
  place: {flex: 1, minWidth: 0, alignItems: 'center', gap: 2},
  faint: {opacity: 0.28},
  icon: {width: '92%', aspectRatio: 1},
  named: {width: 42, height: 42},
  name: {fontSize: 11, lineHeight: 13, minHeight: 26, textAlign: 'center'},
  struck: {textDecorationLine: 'line-through'},
})
