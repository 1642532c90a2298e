/*
 * Plays battleship in two phases, each a component of its own: placing the fleet, then shooting in
 * turns. While placing, ships are kept locally and go out as one move with the last ship; from
 * then on the server's record supplies them. In battle the shots come from playerBoards and the
 * own ships from privateInfo, and a tab chooses whose sea is shown. Both phases draw their cells
 * through seaCell.
 */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {toggled} from '~/base/lists'
import {strings, type TextKey} from '~/base/texts/strings'
import {Cells, type BoardProps, type Cell} from '~/game/minigames/boards/Cells'
import {canToggle, FLEET, SEA_SIDE} from '~/game/minigames/boards/fleet'
import {BattleshipState} from '~/game/minigames/records'
import {useIsCramped, useIsWideLayout} from '~/game/screen/layouts/shape'
import {Motion} from '~/ui/animation/Motion'
import {MainButton} from '~/ui/buttons/MainButton'
import {Tabs} from '~/ui/inputs/Tabs'
import {Icon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

const BOARD_SWITCH_MS = 1000

interface Look {
  readonly color: string
  readonly icon: string
  readonly name: TextKey
  readonly iconColor?: string
}
const SHIP: Look = {color: '#FFD700', icon: 'ship', iconColor: '#4a3500', name: 'mini_games_battleship_ship'}
const SELECTED: Look = {color: '#c2661e', icon: 'pen', name: 'mini_games_battleship_selected'}
/**
 * The keys are the raw grid values. Anything else finds nothing, which Battle takes as not yet
 * shot at.
 */
const SHOTS = new Map<unknown, Look>([
  ['HIT', {color: '#FF4500', icon: 'fire', name: 'mini_games_battleship_hit'}],
  ['MISS', {color: '#3D5965', icon: 'water', name: 'mini_games_battleship_miss'}],
  ['SUNK', {color: '#8B0000', icon: 'skull', name: 'mini_games_battleship_sunk'}],
])

/**
 * Builds one cell of the sea for both phases. Without a look it is open water, and without onPress
 * it can't be tapped.
 */
function seaCell(position: number, look: Look | undefined, onPress: (() => void) | undefined, isDimmed = false): Cell {
  // An odd side makes this a checkerboard: with 5 columns, position 0 is even and position 5 right
  // below it is odd. An even side would give stripes.
  const water = position % 2 ? '#006994' : '#005A7D'
  // The key makes a new look mount a new Mark, so popIn plays again when, say, a selected cell
  // becomes a ship.
  return {
    onPress,
    holds: look && strings[look.name],
    style: [styles.cell, {backgroundColor: water}, isDimmed && styles.dimmed],
    content: look ? <Mark key={look.icon} look={look} /> : <Icon name="water" size={18} color="#ffffff26" />,
  }
}

function Mark({look}: {readonly look: Look}) {
  const isCramped = useIsCramped()
  const isWide = useIsWideLayout()
  return (
    <Motion name="popIn" style={[styles.mark, {backgroundColor: look.color}]}>
      <Icon name={look.icon} size={isWide ? 42 : isCramped ? 16 : 23} color={look.iconColor ?? 'white'} />
    </Motion>
  )
}

type ViewProps = BoardProps & {readonly state: BattleshipState}

/**
 * Leaving SETUP unmounts Setup and its local ships, so Battle relies on the record alone.
 */
export function RunningGameBattleship(props: BoardProps) {
  const state = BattleshipState.fromObject(props.game.gameState)!
  return state.currentPhase === 'SETUP' ? <Setup {...props} state={state} /> : <Battle {...props} state={state} />
}

function Setup({state, ownIdx, handlePlayerAction}: ViewProps) {
  const {look} = useTheme()
  const [ships, setShips] = useState<readonly (readonly number[])[]>([])
  const [selected, setSelected] = useState<readonly number[]>([])
  // Once the server has marked the own fleet as complete, the local selection no longer counts and
  // nothing can be toggled.
  const isWaiting = state.setupComplete[ownIdx] === true
  // The number of ships placed is also the index of the next one. It stays at 2 or less, because
  // confirm sends the third ship instead of adding it to ships, so the lookup finds a length.
  const length = FLEET[ships.length]!
  const placed = isWaiting ? state.privateInfo.flatMap(({positions}) => positions) : ships.flat()

  // The last ship stays selected until the server has the fleet, so that it can be sent again after a lost connection.
  function confirm() {
    const fleet = [...ships, selected]
    // With two ships placed and the third selected, the fleet has 3 entries and is sent as {ships:
    // [{positions}, ...]}. Returning here leaves ships and selected untouched.
    if (fleet.length === FLEET.length) return handlePlayerAction({ships: fleet.map(positions => ({positions}))})
    setShips(fleet)
    setSelected([])
  }

  function cellAt(position: number) {
    // canToggle also judges removals. With 6 and 7 selected for the ship of three, 5 and 8 are
    // open, and so are 6 and 7 themselves; with 6, 7 and 8 selected, the middle one is closed, as
    // 6 and 8 alone are no line.
    const isOpen = !isWaiting && canToggle(ships, selected, position)
    const isSelected = !isWaiting && selected.includes(position)
    const look = placed.includes(position) ? SHIP : isSelected ? SELECTED : undefined
    const toggle = () => setSelected(toggled(selected, position))
    // Only empty cells that can't be chosen are dimmed; ships and selected cells keep their full
    // color.
    return seaCell(position, look, isOpen ? toggle : undefined, !isOpen && !look)
  }

  return (
    <>
      <View style={styles.head}>
        <ThemedText variant="heading" style={styles.title}>
          {isWaiting ? strings.mini_games_battleship_own_board : strings.mini_games_battleship_place_ship}
        </ThemedText>
        {!isWaiting && (
          <>
            {Array.from({length}, (_, index) => (
              <View
                key={index}
                style={[
                  styles.part,
                  {borderColor: look.accent},
                  index < selected.length && {backgroundColor: look.accent},
                ]}
              />
            ))}
            <MainButton
              title={strings.common_ok}
              isFilled
              minWidth={64}
              disabled={selected.length !== length}
              onPress={confirm}
            />
          </>
        )}
      </View>
      <Cells side={SEA_SIDE} gap={2} cellAt={cellAt} />
      {isWaiting && (
        <View style={styles.waiting}>
          <Motion name="popIn" style={styles.centered}>
            <Icon name="hourglass-half" size={58} color="white" />
            <ThemedText variant="title" style={styles.white}>
              {strings.mini_games_turn_opponent}
            </ThemedText>
          </Motion>
        </View>
      )}
    </>
  )
}

function Battle({game, state, ownIdx, selfIsPlayerTurn, handlePlayerAction}: ViewProps) {
  // On the own turn the enemy's sea is under fire, otherwise the own one.
  const underFire = game.playerTurnIdx === ownIdx ? 'enemy' : 'own'
  const [tab, setTab] = useState<'own' | 'enemy'>(underFire)
  // The delay leaves time to see where the last shot went.
  useEffect(() => {
    // The effect depends on underFire alone, so a tab picked by hand later on stays until the turn
    // changes. A pick within this second is overridden when the timer fires, and the cleanup drops
    // a timer that a new turn has made stale.
    const timer = setTimeout(() => setTab(underFire), BOARD_SWITCH_MS)
    return () => clearTimeout(timer)
  }, [underFire])

  const isOwn = tab === 'own'
  // With two players, 1 - ownIdx is the other one: 0 gives 1 and 1 gives 0. A missing board
  // becomes an empty grid, which draws as water.
  const grid = state.playerBoards[isOwn ? ownIdx : 1 - ownIdx]?.grid ?? []
  function cellAt(targetPosition: number) {
    const shot = SHOTS.get(grid[targetPosition])
    const hasShip = isOwn && state.privateInfo.some(({positions}) => positions.includes(targetPosition))
    // A shot needs the enemy's tab, the own turn and a cell without an earlier shot.
    const canShoot = !isOwn && selfIsPlayerTurn && !shot
    // The shot goes before the ship, so a hit on the own fleet shows as fire and not as an intact
    // ship.
    return seaCell(
      targetPosition,
      shot ?? (hasShip ? SHIP : undefined),
      canShoot ? () => handlePlayerAction({targetPosition}) : undefined,
    )
  }
  const tabs = [
    {key: 'own', title: strings.mini_games_battleship_own_board},
    {key: 'enemy', title: strings.mini_games_battleship_enemy_board},
  ] as const
  // The key remounts the grid with the tab, so the marks of one sea are not carried over to the
  // other.
  return (
    <>
      <Tabs tabs={tabs} value={tab} onChange={setTab} style={styles.tabs} />
      <Cells key={tab} side={SEA_SIDE} gap={2} cellAt={cellAt} />
    </>
  )
}

const styles = StyleSheet.create({
  cell: {borderRadius: 10},
  dimmed: {opacity: 0.45},
  mark: {
    height: '80%',
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 999,
    borderWidth: 2,
    borderColor: '#fff3d9',
    boxShadow: '0px 2px 0px #00000040',
  },
  head: {flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 44, marginBottom: 8},
  title: {flex: 1},
  part: {width: 16, height: 16, borderRadius: 4, borderWidth: 2},
  tabs: {marginBottom: 8},
  waiting: {position: 'absolute', inset: 0, justifyContent: 'center', backgroundColor: 'rgba(14, 16, 48, 0.72)'},
  centered: {alignItems: 'center', gap: 8},
  white: {color: 'white'},
})
