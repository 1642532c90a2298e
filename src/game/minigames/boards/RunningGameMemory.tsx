/*
 * Shows a 4 by 4 memory board whose cards carry roles. What lies face up comes from the record:
 * cards in gridRoles, the picks of the current turn and those of the previous one. A tap only
 * sends {gridPos}, and the card turns when a new record names its role.
 */
import {StyleSheet, View} from 'react-native'
import {Cells, type BoardProps, type Cell} from '~/game/minigames/boards/Cells'
import {MemoryState} from '~/game/minigames/records'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {findRoleById} from '~/roles/records/all'
import {Motion} from '~/ui/animation/Motion'
import {Icon} from '~/ui/pictures/Icon'

/** By player index. */
export const MEMORY_COLORS = ['#e5483c', '#4c82ff'] as const

export function RunningGameMemory({game, selfIsPlayerTurn, handlePlayerAction}: BoardProps) {
  const state = MemoryState.fromObject(game.gameState)!
  const {gridRoles, activePlayerPicks, previousPlayerPicks} = state

  function cellAt(gridPos: number): Cell {
    const roleIn = (picks: typeof activePlayerPicks) => picks.find(pick => pick.gridPos === gridPos)?.role
    const previousRole = roleIn(previousPlayerPicks)
    // A role in gridRoles goes first, then a current pick. The previous pick is kept apart, since
    // it shows a card without blocking it.
    const currentRole = (gridRoles[gridPos] as string | null | undefined) || roleIn(activePlayerPicks)
    const role = findRoleById(currentRole ?? previousRole)
    const winner = state.winnerOf(gridPos)
    // Player 0 is a valid winner, so the test is against undefined and not for truth.
    const ownersFrame = winner !== undefined && {borderWidth: 4, borderColor: MEMORY_COLORS[winner]}
    // Only currentRole stops a tap, so a card still visible from the previous picks can be chosen
    // again. Such a card is drawn at half opacity.
    return {
      style: styles.card,
      holds: role?.name,
      onPress: selfIsPlayerTurn && !currentRole ? () => handlePlayerAction({gridPos}) : undefined,
      content: role ? (
        <Motion name="flipInY" duration={500} style={[styles.face, ownersFrame]}>
          <GameRoleIconImage role={role} style={[styles.icon, !!previousRole && styles.previous]} />
        </Motion>
      ) : (
        <View style={styles.back}>
          <Icon name="paw" size={28} color="#f2cf93aa" />
        </View>
      ),
    }
  }
  return <Cells side={4} gap={5} cellAt={cellAt} />
}

const styles = StyleSheet.create({
  card: {borderRadius: 12, backgroundColor: '#3d4388'},
  back: {
    position: 'absolute',
    inset: 5,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    borderWidth: 1.5,
    borderColor: '#f2cf9355',
  },
  face: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: '#f1e5ca',
  },
  icon: {width: '76%', height: '76%'},
  previous: {opacity: 0.5},
})
