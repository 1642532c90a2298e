/*
 * Lays out the roles as a board with one place for each copy of a role. The entries are repeated
 * by their count, cut into rows of a fixed length and drawn as `Place`s, which open the role's
 * details when pressed. While the roles are secret, the card holds only the sentence that says
 * why.
 */
import {ScrollView, StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {breakableName} from '~/base/texts/breakableName'
import {listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {showRoleInGame} from '~/game/operations/rolesOverview'
import {rolesAreSecret, rolesInGame, type RoleInGame} from '~/game/controls/roles/state'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {useShape} from '~/game/screen/layouts/shape'
import {playersPresent} from '~/game/state/queries/people'
import {gameIsRunning} from '~/game/state/queries/status'
import {setting} from '~/settings/state'
import {Card} from '~/ui/layout/Card'
import {Touchable} from '~/ui/buttons/Touchable'
import {inRows} from '~/ui/layout/rows'
import {ThemedText} from '~/ui/Text'

/** Wide windows: a place for each seat's role. A role fades when nobody who had it lives. */
export function RolesOverviewView() {
  // Takes `rolesInGame` and not `roleRows`: the latter may add the own role on top of the setup,
  // and the board would then have more places than the setup has roles.
  const roles = useQuery(rolesInGame)
  const secret = useQuery(rolesAreSecret)
  const hasThree = useShape() === 'threeColumns'
  const hidesNames = useQuery(setting('webHideRoleNames')) ?? false
  // Counts of 1 and 3 make four places. The three share one entry, so they fade together, and only
  // once all three are dead.
  const places = roles.flatMap(entry => Array.from({length: entry.count}, () => entry))
  // Ten places at 4 per row make rows of 4, 4 and 2. The last is filled up with two empty views,
  // so that its places stay as wide as those above.
  const perRow = hasThree ? 4 : hidesNames ? 8 : 6
  // Before the roles are known an empty card would only be a riddle.
  if (!secret && !places.length) return null
  return (
    <Card flush style={[styles.card, !hasThree && styles.low]} testID="role-board">
      <ScrollView contentContainerStyle={styles.board}>
        {secret ? (
          <ThemedText secondary style={styles.secret}>
            {strings[secret]}
          </ThemedText>
        ) : (
          inRows(places, perRow).map((row, line) => (
            <View key={line} style={styles.row}>
              {Array.from({length: perRow}, (_, i) =>
                row[i] ? (
                  <Place key={i} entry={row[i]} index={line * perRow + i} showsName={!hidesNames} isLow={!hasThree} />
                ) : (
                  <View key={i} style={styles.place} />
                ),
              )}
            </View>
          ))
        )}
      </ScrollView>
    </Card>
  )
}

/**
 * `index` counts through the whole board: at 4 per row, the second place of the third row is 2 * 4
 * + 1 = 9.
 */
function Place({
  entry: {role, count, dead},
  index,
  showsName,
  isLow,
}: {
  readonly entry: RoleInGame
  readonly index: number
  readonly showsName: boolean
  /** Only a row with a long name has a second line. */
  readonly isLow: boolean
}) {
  const dispatch = useDispatch()
  const isRunning = useQuery(gameIsRunning)
  // With five players present, places 0 to 4 are taken. The comparison is inside the query, so its
  // result changes only when this place's own answer does.
  const isTaken = useQuery(state => index < playersPresent(state))
  const isGone = isRunning && dead >= count
  // Before the start a place is faint until enough players have come to fill it; while the game
  // runs only death makes it faint.
  const isFaint = isGone || !(isRunning || isTaken)
  return (
    <Touchable
      noSound
      style={styles.place}
      onPress={() => dispatch(showRoleInGame(role))}
      accessibilityLabel={listText([role.name, isGone && strings.roles_all_dead])}
    >
      <GameRoleIconImage role={role} style={[styles.icon, showsName && styles.named, isFaint && styles.faint]} />
      {showsName && (
        <ThemedText
          variant="small"
          secondary={isFaint}
          numberOfLines={3}
          style={[styles.name, isLow && styles.lowName, isGone && styles.struck]}
        >
          {breakableName(role.name)}
        </ThemedText>
      )}
    </Touchable>
  )
}

/**
 * `named` follows `icon` in the style list and narrows it to make room for the name. The name's
 * minimum of 26 is two lines of 13, which `lowName` lowers to save height.
 */
const styles = StyleSheet.create({
  card: {flexShrink: 1, minHeight: 0},
  /** The chat below needs the room. */
  low: {maxHeight: '30%'},
  board: {padding: 10, paddingBottom: 4, gap: 2},
  secret: {textAlign: 'center', padding: 18},
  row: {flexDirection: 'row', gap: 2},
  place: {flex: 1, minWidth: 0, alignItems: 'center', gap: 2},
  faint: {opacity: 0.28},
  icon: {width: '92%', aspectRatio: 1},
  named: {width: '68%'},
  name: {fontSize: 11, lineHeight: 13, minHeight: 26, textAlign: 'center'},
  lowName: {minHeight: 16},
  struck: {textDecorationLine: 'line-through'},
})
