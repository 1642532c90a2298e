/** Sixteen seats with everything that a role puts on them, by night and by day: the place to look at a role while it is made. */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {together} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {Player} from '~/core/records/player'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {gamePhases, type GamePhase} from '~/game/protocol/ids'
import {RoleBoardOverlays, RoleControlItems, RoleDialogs, RoleNightText, RoleSeatIcons, RoleSeatOverlays} from '~/game/roles/pieces'
import {SeatRing} from '~/game/roles/kit/SeatTap'
import {ALL} from '~/game/seats/all'
import {KEY_DAY, KEY_PHASE, SET_PHASE_CHANGED} from '~/game/state/phase'
import {SET_PLAYERS} from '~/game/state/players'
import {showWerewolfChat} from '~/game/state/queries/chat'
import {ownRole} from '~/game/state/queries/ownPlayer'
import {SET_GAME_STATUS} from '~/game/state/status'
import {ALL_ROLES, findRoleById} from '~/roles/records/all'
import {AlertModal} from '~/ui/dialog/AlertModal'
import {ThemedPicker} from '~/ui/Picker'
import {Picture} from '~/ui/Picture'
import {Tabs} from '~/ui/Tabs'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider, themedStyles} from '~/ui/theme'
import {useIsLargeWindow} from '~/ui/window'

/**
 * A name's position is its seat number and is also used in its player id, so the order matters to
 * the constants below.
 */
const names = ['Maren', 'Osk', 'Tilda', 'Bram', 'Ivo', 'Linnea', 'Juno', 'Pell', 'Wren', 'Edda', 'Finn', 'Hazel', 'Orin', 'Sable', 'Tove', 'You']
/**
 * Positions in names: seats 4 and 9 are dead, seat 2 has a role that the own player knows, and
 * seat 15, the last, is the own player.
 */
const DEAD = [4, 9], KNOWN = 2, SELF = 15
/**
 * Builds a full new set of players for the given role. Apart from the own seat and the known one,
 * roles are undefined, as for a player who has not learned them.
 */
const seated = (role: string) => names.map((username, gridIdx) => new Player({
  id: `p${gridIdx}`, username, gridIdx, connectionStatus: 'connected', isAlive: !DEAD.includes(gridIdx), role: gridIdx === SELF ? role : gridIdx === KNOWN ? 'jailer' : undefined,
}))
const phases = [{key: gamePhases.NIGHT, title: 'Night'}, {key: gamePhases.DAY_DISCUSSION, title: 'Talk'}, {key: gamePhases.DAY_VOTING, title: 'Vote'}] as const

/**
 * face turns a name into an image address, which Seat uses as a picture's uri. It is passed in, so
 * the board needs no avatar library.
 */
interface BoardProps { readonly role: string; readonly phase: GamePhase; readonly face: (name: string) => string }

/**
 * The role prop is only a starting value, since the picker owns the role afterwards. The phase
 * prop is different: a changed value is dispatched again and resets the day to 2.
 */
export function Board({role: first, phase: start, face}: BoardProps) {
  const dispatch = useDispatch(), [role, setRole] = useState(first)
  const phase = useQuery(KEY_PHASE), day = useQuery(KEY_DAY)
  // Runs again for each picked role and replaces all players. Phase and day are left as they are,
  // so a role can be changed in the middle of a night.
  useEffect(() => {
    const players = seated(role)
    // The own player is the same object as the one in the list. Joining the three changes in one
    // dispatch keeps the screen from seeing a new own role beside the old players.
    dispatch(together(ownPlayerSet({player: players[SELF]}), SET_PLAYERS({players}), SET_GAME_STATUS({status: 'running'})))
  }, [dispatch, role])
  useEffect(() => { dispatch(SET_PHASE_CHANGED({phase: start, day: 2})) }, [dispatch, start])
  // On the first render the effects have not run yet, so the store may hold no phase. The check
  // comes after the hooks to keep their order the same.
  if (!phase) return null
  // The day goes up only on entering night from another phase. From night 2, both day tabs stay on
  // day 2, and going back to night gives day 3. Choosing night during the night changes nothing.
  const turn = (next: GamePhase) => dispatch(SET_PHASE_CHANGED({phase: next, day: next === 'night' && phase !== 'night' ? day + 1 : day}))
  return (
    <ThemeProvider isDark={phase === 'night'}>
      <Table face={face} />
      <View style={{position: 'absolute', top: 8, left: 12, right: 12, flexDirection: 'row', gap: 8}}>
        <ThemedPicker accessibilityLabel="Role" style={{width: 130}} selectedValue={role} onValueChange={setRole} items={ALL_ROLES.map(({id, name}) => ({value: id, label: name}))} />
        <Tabs accessibilityLabel="Phase" tabs={phases} value={phase} onChange={turn} style={{flex: 1}} />
      </View>
      <RoleDialogs /><AlertModal />
    </ThemeProvider>
  )
}

/**
 * A component of its own because its themed styles must be read below the ThemeProvider that Board
 * renders. Board's own hooks run above it.
 */
function Table({face}: {readonly face: BoardProps['face']}) {
  // In a small window beside is false, which React Native skips in a style list, so the page stays
  // a column.
  const styles = useStyles(), beside = useIsLargeWindow() && {flexDirection: 'row'} as const, hasChat = useQuery(showWerewolfChat)
  // The own role may still be unknown, so role can be undefined and the panel reads it with
  // optional chaining.
  const day = useQuery(KEY_DAY), isNight = useQuery(KEY_PHASE) === gamePhases.NIGHT, role = findRoleById(useQuery(ownRole)?.id)
  return (
    <View style={[styles.page, beside]}>
      <View style={styles.board}>
        {names.map((name, index) => <Seat key={name} index={index} face={face(name)} />)}
        <RoleBoardOverlays />
      </View>
      <View style={styles.side}><View style={styles.panel}>
        {isNight && <ThemedText variant="caption" secondary>{strings.formatString(strings.common_night_number, day)}</ThemedText>}
        <Picture source={role?.pngIconFilledSource} size={72} />
        <ThemedText variant="title">{role?.name}</ThemedText>
        {isNight && <ThemedText secondary style={{textAlign: 'center'}}>{hasChat ? 'Here the pack talks.' : <RoleNightText />}</ThemedText>}
      </View>
      <View style={styles.bar}><RoleControlItems /></View></View>
    </View>
  )
}

/** A plain stand-in for the game's seat. */
function Seat({index, face}: {readonly index: number; readonly face: string}) {
  // The assertion holds as long as ALL has an entry for each position in names.
  const styles = useStyles(), seat = ALL[index]!, player = useQuery(seat.player), isAlive = useQuery(seat.isPlayerAlive)
  // The ring also stays for a seat already voted for, even when that seat can no longer be
  // selected.
  const canVote = useQuery(seat.isPlayerSelectable), hasVote = useQuery(seat.selfVotedForThisPlayer)
  // An empty seat draws nothing. The return stands after the queries, because hooks must run in
  // the same order on every render.
  if (!player?.id) return null
  // Later children lie over earlier ones: the picture, then the ring, the role's overlay and the
  // icons. The icons' box lets touches pass through where it has no icon, so the overlay below can
  // still be tapped.
  return (
    <View style={styles.seat} testID={`seat-${index}`}>
      <Picture source={{uri: face}} style={{width: '100%', height: '82%', opacity: isAlive ? 1 : 0.25}} />
      <View style={styles.name}><ThemedText variant="caption" numberOfLines={1}>{player.getUsernameWithGridIndex()}</ThemedText></View>
      {(canVote || hasVote) && <SeatRing isSelected={hasVote} />}
      <RoleSeatOverlays index={index} playerId={player.id} />
      <View style={styles.icons}><RoleSeatIcons index={index} playerId={player.id} /></View>
    </View>
  )
}

/**
 * Seats fall into rows of four. On a board 560 wide, four seats and three gaps take about 541, and
 * a fifth does not fit. The page's top padding of 62 leaves room for the absolutely placed picker
 * and tabs, and a seat's picture and name share its height as 82% and 18%.
 */
const useStyles = themedStyles(({look}) => StyleSheet.create({
  page: {flex: 1, backgroundColor: look.page, paddingTop: 62, paddingHorizontal: 12, gap: 12, alignItems: 'center', justifyContent: 'center'},
  side: {flex: 1, alignSelf: 'stretch', alignItems: 'center', maxWidth: 560, width: '100%'},
  board: {width: '100%', maxWidth: 560, flexDirection: 'row', flexWrap: 'wrap', gap: 5, justifyContent: 'center'},
  seat: {width: '23.5%', aspectRatio: 0.79, borderRadius: 12, backgroundColor: look.card, borderBottomWidth: 3, borderColor: look.cardEdge},
  name: {height: '18%', alignItems: 'center', justifyContent: 'center', backgroundColor: look.well, borderBottomLeftRadius: 12, borderBottomRightRadius: 12},
  icons: {position: 'absolute', top: 3, left: 3, width: '26%', pointerEvents: 'box-none'},
  panel: {flex: 1, width: '100%', maxWidth: 560, alignItems: 'center', justifyContent: 'center', gap: 6, padding: 16, borderRadius: 16, backgroundColor: look.card},
  bar: {height: 66, flexDirection: 'row', gap: 10, alignItems: 'center'},
}))
