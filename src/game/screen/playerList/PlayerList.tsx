/** Everybody in the game or its lobby: at the table, fled, watching, gone. It fills a drawer. */
import {useState, type ReactNode} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {showAlert} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {PlayerListCell} from '~/game/screen/playerList/PlayerListCell'
import {
  playerIdsListPlayersLeftLobby,
  playerIdsListPlayersPlaying,
  playerIdsListPlayersSpectator,
  playerIdsListPlayersSuicide,
} from '~/game/state/queries/people'
import {gameIsRunning} from '~/game/state/queries/status'
import {device} from '~/platform/current'
import {featureFlag} from '~/settings/featureFlags/state'
import {Icon} from '~/ui/pictures/Icon'
import {SafeAreaView} from '~/ui/layout/layout'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'
import {Tiles} from '~/ui/pictures/Tiles'

/**
 * Builds the explanation when the question mark is pressed, so the flag and the game's status are
 * read from the state of that moment. The flag chooses between two wordings of the same message.
 */
const explainSpectators = (): Operation => (dispatch, getState) => {
  const state = getState()
  const msg = featureFlag('tournamentSettingsForCustomGameActive')(state)
    ? strings.spectator_info_msg_maybe_no_death_chat
    : strings.spectator_info_msg
  // While the game runs, the sentence about joining follows after a blank line. In a lobby or
  // after the end the message stands without it.
  dispatch(
    showAlert({
      title: strings.common_spectate,
      msg: gameIsRunning(state) ? `${msg}\n\n${strings.spectator_join_game_msg}` : msg,
      positiveBtnText: strings.common_ok,
    }),
  )
}

/**
 * The four queries deliver ids, and each cell looks up its own player. Without a handler, hiding
 * does nothing, so the list can also be shown outside a drawer.
 */
export function PlayerList({handleHidePlayerList: hide = () => {}}: {readonly handleHidePlayerList?: () => void}) {
  const dispatch = useDispatch()
  const {look, isDark} = useTheme()
  // The choice outlives an emptied list: if the last id goes while the section is open, nothing is
  // drawn, and the next one to leave appears in an open section. That is why the length is tested
  // again beside this flag.
  const [showsLeft, setShowsLeft] = useState(false)
  const playing = useQuery(playerIdsListPlayersPlaying)
  const fled = useQuery(playerIdsListPlayersSuicide)
  const spectators = useQuery(playerIdsListPlayersSpectator)
  const left = useQuery(playerIdsListPlayersLeftLobby)
  // Shared by all four lists. The id as key lets a row keep its own state, such as a running
  // spinner, when others join or leave above it.
  const rows = (ids: readonly string[]) =>
    ids.map(id => <PlayerListCell key={id} playerId={id} handleHidePlayerList={hide} />)
  return (
    <View style={styles.all} testID="player-list">
      {device.os !== 'android' && (
        <Tiles source={pictureSource('background_tile_standard')} opacity={isDark ? 0.035 : 0.28} />
      )}
      <SafeAreaView style={styles.all}>
        <Heading text={strings.common_players} count={playing.length}>
          <Touchable style={styles.sign} onPress={hide} accessibilityLabel={strings.players_hide}>
            <Icon name="times" size={20} color={look.muted} />
          </Touchable>
        </Heading>
        <ScrollView style={styles.playing}>{rows(playing)}</ScrollView>
        {fled.length > 0 && <Section text={strings.common_fled_players} ids={fled} rows={rows} />}
        {spectators.length > 0 && (
          <Section text={strings.common_spectators} ids={spectators} rows={rows}>
            <Touchable
              style={styles.sign}
              onPress={() => dispatch(explainSpectators())}
              accessibilityLabel={strings.glyph_question_circle}
            >
              <Icon name="question-circle" size={16} color={look.muted} />
            </Touchable>
          </Section>
        )}
        {left.length > 0 && (
          <Touchable onPress={() => setShowsLeft(!showsLeft)} aria-expanded={showsLeft}>
            <Heading text={strings.left_players} count={left.length}>
              <View style={styles.sign}>
                <Icon name={showsLeft ? 'angle-up' : 'angle-down'} size={18} color={look.muted} />
              </View>
            </Heading>
          </Touchable>
        )}
        {showsLeft && left.length > 0 && <ScrollView style={styles.section}>{rows(left)}</ScrollView>}
      </SafeAreaView>
    </View>
  )
}

interface HeadingProps {
  readonly text: string
  readonly count: number
  readonly children?: ReactNode
}
/**
 * The headline takes the free width, which pushes whatever is passed as children to the right
 * edge.
 */
function Heading({text, count, children}: HeadingProps) {
  const themed = useStyles()
  return (
    <View style={[styles.heading, themed.heading]}>
      <ThemedText variant="heading" role="heading" style={styles.headline}>
        {text} ({count})
      </ThemedText>
      {children}
    </View>
  )
}
interface SectionProps {
  readonly text: string
  readonly ids: readonly string[]
  /**
   * Passed in ready-made, so that a section need not know the handler that hides the list.
   */
  readonly rows: (ids: readonly string[]) => ReactNode
  readonly children?: ReactNode
}
/**
 * A fragment and not a box: heading and list become siblings of the playing list, and so share one
 * column's height with it.
 */
const Section = ({text, ids, rows, children}: SectionProps) => (
  <>
    <Heading text={text} count={ids.length}>
      {children}
    </Heading>
    <ScrollView style={styles.section}>{rows(ids)}</ScrollView>
  </>
)

/**
 * The playing list takes the height that is left, but at least 120. Each other list is as high as
 * its rows up to a quarter, then scrolls. In a column of 600, three full sections want 450 and
 * four headings at least 184, so the sections shrink until the 120 fit.
 */
const styles = StyleSheet.create({
  all: {flex: 1, minHeight: 0},
  playing: {flex: 1, minHeight: 120},
  section: {flexGrow: 0, flexShrink: 1, maxHeight: '25%'},
  heading: {minHeight: 46, flexDirection: 'row', alignItems: 'center', paddingLeft: 16, paddingRight: 4},
  headline: {flex: 1},
  sign: {minWidth: 40, height: 40, alignItems: 'center', justifyContent: 'center'},
})
/**
 * The card colour depends on the theme, so it comes from a hook and is laid over the fixed heading
 * style.
 */
const useStyles = themedStyles(({look}) => ({heading: {backgroundColor: look.card}}))
