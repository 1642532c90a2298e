/*
 * Draws one person in the list of players and handles the taps on that row. The cell turns an id
 * into a player from the store, the row derives from that player what is written, struck through
 * and offered, and a single picture in front sums up the person's state. A tap on the person opens
 * the profile or, while a rose is being given, sends the rose and hides the list. A separate
 * button, shown to whoever may remove players, asks first and then sends the request over the
 * game's connection.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {showAlert} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {labelled, listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {Player} from '~/core/records/player'
import {playerConnectionStatus} from '~/core/records/playerConnectionStatus'
import {equippedRoseSkin} from '~/inventory/state/inventory'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {isChoosingForRose} from '~/game/controls/roses/SeatRosePicker'
import {featureHooks} from '~/game/operations/featureHooks'
import {sendRoseToPlayer} from '~/game/operations/roses'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {send} from '~/game/send'
import {showKickPlayers} from '~/game/state/queries/ownPlayer'
import {playerAndSpecsAsObject} from '~/game/state/queries/people'
import {gameIsRunning, gameOver} from '~/game/state/queries/status'
import {hasFled, hasLeft} from '~/game/state/rules'
import {KEY_ZOMBIE_PLAYER_IDS} from '~/game/state/teams'
import {KEY_VOICE_SPEAKING_PLAYER_IDS} from '~/game/state/voice'
import {Icon} from '~/ui/pictures/Icon'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'
import {ProfileIconImage} from '~/ui/pictures/ProfileIcon'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

/**
 * Compared exactly: another negative index, such as -2, does not make a spectator, it merely gives
 * no seat number.
 */
const SPECTATOR = -1

/**
 * The ellipsis comes on top of the limit: 14 letters with a limit of 12 become 12 letters and the
 * sign, while with a limit of 14 they stay whole.
 */
const shortened = (name: string, length: number) => (name.length > length ? `${name.slice(0, length)}…` : name)

/**
 * Nothing is sent until the alert is confirmed. Id and name are taken when the question is asked,
 * so the answer concerns the player named in it.
 */
const askToKick =
  ({id = '', username = ''}: Player): Operation =>
  dispatch =>
    dispatch(
      showAlert({
        title: strings.common_kick,
        msg: strings.formatString(strings.custom_games_kick_msg, username),
        positiveBtnText: strings.common_kick,
        handlePositive: () => send('custom-game-kick-player', {targetPlayerId: id}),
        negativeBtnText: strings.common_cancel,
      }),
    )

interface PlayerListCellProps {
  readonly playerId: string | undefined
  readonly handleHidePlayerList: () => void
}
export function PlayerListCell({playerId, handleHidePlayerList}: PlayerListCellProps) {
  // An undefined or unknown id gives no player and thus no row. The lookup stands apart from the
  // row so that the row's hooks can count on a player.
  const player = useQuery(state => (playerId === undefined ? undefined : playerAndSpecsAsObject(state)[playerId]))
  return player && <Row player={player} hide={handleHidePlayerList} />
}

function Row({player, hide}: {readonly player: Player; readonly hide: () => void}) {
  const dispatch = useDispatch()
  const {look} = useTheme()
  const [isLoading, setIsLoading] = useState(false)
  const {id = '', gridIdx = 0, clanTag} = player
  const isSelf = useQuery(ownPlayerId) === id
  const isGone = hasLeft(player)
  const givesRose = useQuery(isChoosingForRose)
  // The query has to stay on the left: it is a hook and must run on every render, which it would
  // not behind a condition that can be false.
  const canKick = useQuery(showKickPlayers) && !isSelf && !isGone
  // A finished game counts too, so the dead remain struck through in the final list.
  const hasBegun = useQuery(state => gameIsRunning(state) || gameOver(state))
  const isSpectator = gridIdx === SPECTATOR || !!player.spectate
  const isDead = hasBegun && player.isAlive === false && !isSpectator
  // While a rose is given, a tap hides the list even if the row is one's own or the player has
  // left; then no rose is sent.
  const press = async () => {
    if (givesRose) {
      if (!isSelf && !isGone) dispatch(sendRoseToPlayer(id))
      return hide()
    }
    setIsLoading(true)
    // A profile that fails to load is passed over silently, so that the next line still ends the
    // spinner.
    await dispatch(featureHooks().showCareerProfile(id)).catch(() => {})
    setIsLoading(false)
  }
  // The clan tag is drawn in front of the name, so a name with a tag gets two characters less.
  const name = shortened(player.getUsernameWithClanTagSeparator() ?? '', clanTag ? 12 : 14)
  // Seat index 4 is shown as 5. Whoever fled has no number even if the index is still that of a
  // seat. As numbers start at 1, the filter for the spoken text cannot drop one as falsy.
  const number = !isSpectator && gridIdx >= 0 && !hasFled(player) ? gridIdx + 1 : undefined
  const isOff = player.connectionStatus === playerConnectionStatus.DISCONNECTED && !isGone
  // It holds what the row shows, in the same words.
  const shownText = [number, `${clanTag ?? ''}${name}`, isOff && strings.players_off].filter(Boolean).join(' ')
  const label = listText([shownText, player.role?.name])
  return (
    <View style={styles.row} testID={`player-${id}`}>
      <Touchable
        style={styles.person}
        onPress={press}
        accessibilityLabel={isDead ? strings.formatString(strings.game_seat_dead, label) : label}
      >
        {!isSpectator && (
          <View style={styles.sign}>
            {givesRose ? !isSelf && !isGone && !hasFled(player) && <Rose /> : <Sign player={player} />}
          </View>
        )}
        {number !== undefined && (
          <ThemedText variant="caption" secondary style={styles.number}>
            {`${number} `}
          </ThemedText>
        )}
        <ThemedText numberOfLines={1} accent={isSelf} style={[styles.name, isDead && styles.dead]}>
          {clanTag}
          {name}
        </ThemedText>
        {isOff && (
          <ThemedText variant="small" secondary>
            {` ${strings.players_off}`}
          </ThemedText>
        )}
        {isLoading && <ThemedActivityIndicator size="small" />}
      </Touchable>
      {canKick && (
        <Touchable
          style={styles.kick}
          onPress={() => dispatch(askToKick(player))}
          accessibilityLabel={labelled(strings.common_kick, player.username ?? '')}
        >
          <Icon name="times" size={22} color={look.danger} />
        </Touchable>
      )}
    </View>
  )
}

function Rose() {
  const skin = useQuery(equippedRoseSkin)
  return (
    <Motion name="hintPulse" duration={2000} repeat={Infinity}>
      <Picture source={skin.imageSourceSingle} size={SIGN} />
    </Motion>
  )
}

/** What is known of a player, in one picture. */
function Sign({player}: {readonly player: Player}) {
  // The first match below wins: speaking, fled, known role, profile icon outside a running game,
  // unknown role for the dead, zombie. All queries come before the first return, since hooks must
  // run in the same order on each render.
  const {id = '', role, isAlive, profileIconInfo} = player
  const speaks = useQuery(state => !!KEY_VOICE_SPEAKING_PLAYER_IDS(state)[id])
  const isZombie = useQuery(state => KEY_ZOMBIE_PLAYER_IDS(state).includes(id))
  const runs = useQuery(gameIsRunning)
  if (speaks) return <Picture name="voice_speak_small" size={SIGN} />
  if (hasFled(player)) return <Picture name="icon_surrender_small" size={SIGN} />
  if (role) return <GameRoleIconImage role={role} small style={styles.icon} alt={role.name} />
  if (!runs) return <ProfileIconImage profileIconInfo={profileIconInfo} size={24} isSmall />
  if (isAlive === false) return <Picture name="role_unknown" size={SIGN} />
  // A living player of unknown role who is no zombie gets no picture; the row's box keeps its
  // width, so the names stay aligned.
  return isZombie && <Picture name="icon_zombie_filled_small" size={SIGN} />
}

/**
 * Must stand before the styles, which read it while the module loads. The components above read it
 * later, when they render.
 */
const SIGN = 28
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center'},
  person: {
    flex: 1,
    minWidth: 0,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
  },
  sign: {width: SIGN, height: SIGN, alignItems: 'center', justifyContent: 'center'},
  icon: {width: SIGN, height: SIGN},
  number: {minWidth: 24, textAlign: 'right'},
  name: {flexShrink: 1},
  dead: {textDecorationLine: 'line-through', opacity: 0.75},
  kick: {width: 44, height: 44, alignItems: 'center', justifyContent: 'center'},
})
