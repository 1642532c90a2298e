/** Who has come: a whole table in wide windows, a strip on phones. */
import {useState} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {Player} from '~/core/records/player'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {KEY_HOST_PLAYER_ID} from '~/game/state/lobby'
import {KEY_AVATARS} from '~/game/state/players'
import {playersToDisplayCount} from '~/game/state/queries/people'
import {AvatarImage} from '~/inventory/components/AvatarImage'
import {showInviteDialog} from '~/lobby/operations'
import {canInvite, seatedPlayers} from '~/lobby/state'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {inRows} from '~/ui/layout/rows'
import {Icon, ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'

/** Free seats that the strip shows at least, so that it fills a phone's width. */
const STRIP_SEATS = 5

function TakenSeat({player: {id = '', username}}: {readonly player: Player}) {
  const styles = useStyles()
  // Each seat selects just its own avatar, so the value changes only for the player who switched.
  const avatar = useQuery(state => KEY_AVATARS(state)[id])
  const isHost = useQuery(KEY_HOST_PLAYER_ID) === id
  const isOwn = useQuery(ownPlayerId) === id
  return (
    <Motion name="popIn" style={[styles.seat, styles.taken, isOwn && styles.own]}>
      <View style={styles.figure}>
        <AvatarImage avatar={avatar} width="100%" height="100%" isLarge={false} />
      </View>
      <ThemedText variant="caption" maxFontSizeMultiplier={1} numberOfLines={1} style={styles.name}>
        {username}
      </ThemedText>
      {isHost && (
        <View style={styles.crown} role="img" aria-label={strings.lobby_host}>
          <ThemedIcon name="crown" size={14} accent />
        </View>
      )}
    </Motion>
  )
}

/** The first free seat invites. */
function FreeSeat({isNext}: {readonly isNext: boolean}) {
  const styles = useStyles()
  const {look} = useTheme()
  const dispatch = useDispatch()
  // The query has to stay on the left of `&&`: the other way round, the hook would be skipped in
  // seats that are not next, and the number of hooks would vary between renders of one seat.
  const invites = useQuery(canInvite) && isNext
  // A free seat that does not invite is mere decoration and cannot be pressed, be it because
  // inviting is not allowed or because another seat comes first.
  if (!invites)
    return (
      <View style={[styles.seat, styles.free]}>
        <Icon name="user" size={22} color={look.line} />
      </View>
    )
  return (
    <Touchable
      onPress={() => dispatch(showInviteDialog())}
      accessibilityLabel={labelled(strings.lobby_free_seat, strings.common_invite)}
      style={[styles.seat, styles.free, styles.own]}
    >
      <ThemedIcon name="user-plus" size={24} accent />
    </Touchable>
  )
}

/**
 * Players fill the seats from the front and the rest are free. With 3 players and a count of 5,
 * seats 0 to 2 are taken, seat 3 is next and seat 4 is plain. Players beyond the count get no
 * seat.
 */
const seatsOf = (players: readonly Player[], count: number) =>
  Array.from({length: count}, (_, index) => {
    // Taken seats are keyed by player, not by place: when someone leaves, those moving up within
    // the same row keep their component, and the pop-in is not played again for them.
    const player = players[index]
    return player ? (
      <TakenSeat key={player.id} player={player} />
    ) : (
      <FreeSeat key={index} isNext={index === players.length} />
    )
  })

/**
 * The square root aims at an even table: for 16 seats `inRows` is given 4. The root is not rounded
 * here, so other counts pass on a fraction.
 */
export function SeatGrid() {
  const players = useQuery(seatedPlayers)
  const count = useQuery(playersToDisplayCount)
  return (
    <View style={layout.grid}>
      {inRows(seatsOf(players, count), Math.sqrt(count)).map((row, index) => (
        <View key={index} style={layout.row}>
          {row}
        </View>
      ))}
    </View>
  )
}

export function SeatStrip() {
  const [isOpen, setOpen] = useState(true)
  const players = useQuery(seatedPlayers)
  // At least five seats, taken and free together, and otherwise one more than there are players,
  // but never more than the game has. Of 16 seats, 2 players see max(5, 3) = 5, 7 players see 8,
  // and 16 players see min(16, 17) = 16.
  const count = Math.min(useQuery(playersToDisplayCount), Math.max(STRIP_SEATS, players.length + 1))
  // Closing removes the seats altogether and leaves the toggle, so they are mounted anew when the
  // strip opens.
  return (
    <View>
      {isOpen && (
        <ScrollView horizontal tabIndex={0} showsHorizontalScrollIndicator={false} contentContainerStyle={layout.strip}>
          {seatsOf(players, count).map(seat => (
            <View key={seat.key} style={layout.cell}>
              {seat}
            </View>
          ))}
        </ScrollView>
      )}
      <Touchable
        onPress={() => setOpen(!isOpen)}
        accessibilityLabel={isOpen ? strings.lobby_hide_seats : strings.lobby_show_seats}
        hitSlop={6}
        style={layout.toggle}
      >
        <ThemedIcon name={isOpen ? 'angle-up' : 'angle-down'} size={18} />
      </Touchable>
    </View>
  )
}

/**
 * Cells have a fixed size because a seat only stretches to fill its parent, and a scrolling row
 * gives it no width to fill. In the grid the rows share out the space instead.
 */
const layout = StyleSheet.create({
  grid: {flex: 1, minHeight: 0, gap: 10},
  row: {flex: 1, minHeight: 0, flexDirection: 'row', gap: 10},
  strip: {gap: 6, paddingHorizontal: 10, paddingTop: 12},
  cell: {width: 69, height: 92},
  toggle: {height: 26, alignItems: 'center', justifyContent: 'center'},
})
/**
 * `own` must come after `taken` or `free` in a style list, since the later border colour wins. The
 * appended 'cc' is an alpha of 204/255, or 80 %, which works only while `look.well` is a six-digit
 * hex colour.
 */
const useStyles = themedStyles(({look}) => ({
  seat: {flex: 1, minWidth: 0, borderRadius: 14, borderWidth: 2, overflow: 'hidden'},
  taken: {backgroundColor: look.raised, borderColor: look.card},
  free: {
    alignItems: 'center',
    justifyContent: 'center',
    borderStyle: 'dashed',
    borderColor: look.wellEdge,
    backgroundColor: `${look.well}cc`,
  },
  own: {borderColor: look.accent},
  figure: {flex: 1, minHeight: 0, alignItems: 'center', justifyContent: 'flex-end'},
  name: {textAlign: 'center', paddingVertical: 3, paddingHorizontal: 2, backgroundColor: look.card},
  crown: {position: 'absolute', top: 3, left: 3, padding: 3, borderRadius: 12, backgroundColor: look.well},
}))
