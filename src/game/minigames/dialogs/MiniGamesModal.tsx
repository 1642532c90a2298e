/*
 * Lets the player open a mini game, wait in an own one or join somebody else's. The rows and tiles
 * only dispatch operations and keep no state; what they show comes back through store queries.
 * Once an own open game exists, its waiting row takes the place of the type tiles, so a second one
 * cannot be opened from here. As soon as a game is running or mini games are no longer enabled, an
 * effect closes the dialog. Without a connection the tiles and buttons stay visible, but disabled.
 */
import {useEffect, useEffectEvent} from 'react'
import {View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {MODAL_MINI_GAMES_INTRO} from '~/game/minigames/dialogIds'
import {exitMiniGame, joinMiniGame, openMiniGame} from '~/game/minigames/operations'
import type {MiniGame, MiniGameType} from '~/game/minigames/records'
import {hasRunningGame, KEY_OPEN_GAMES, miniGamesEnabled, ownOpenGame} from '~/game/minigames/state'
import {miniGameTypeInfo, offeredTypes} from '~/game/minigames/typeInfo'
import {useShape} from '~/game/screen/layouts/shape'
import {playerById} from '~/game/state/queries/people'
import {KEY_CONNECTED} from '~/game/state/status'
import {introIds} from '~/intros/ids'
import {markVisited} from '~/intros/operations'
import {introWasVisited} from '~/intros/state'
import {Motion} from '~/ui/animation/Motion'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Shows the intro on top of the list the first time the list is opened. The visit is marked when
 * the intro appears, not when it is closed, and the marking is not waited for.
 */
const showIntroOnce = (): Operation => (dispatch, getState) => {
  if (introWasVisited(introIds.MINI_GAMES_HINT)(getState())) return
  void dispatch(markVisited(introIds.MINI_GAMES_HINT))
  dispatch(showModal(MODAL_MINI_GAMES_INTRO))
}

/** Closes when a game begins, or when the player is needed in the real one. */
export function MiniGamesModal() {
  const dispatch = useDispatch()
  const styles = useStyles()
  // As an effect event, close can be called from the effect below without being one of its
  // dependencies, so a new close function does not run the effect again.
  const close = useEffectEvent(useCloseDialog())
  // Either reason is enough: a game has begun, or mini games are not enabled any more.
  const isDone = useQuery(state => hasRunningGame(state) || !miniGamesEnabled(state))
  const isConnected = useQuery(KEY_CONNECTED)
  const types = useQuery(offeredTypes)
  const ownGame = useQuery(ownOpenGame)
  // The own game is left out by identity, so this relies on ownOpenGame returning the very object
  // from the list, not a copy. Games without a known type are dropped, as there is no title or
  // picture for them.
  const otherGames = useQuery(KEY_OPEN_GAMES).filter(game => game !== ownGame && game.knownType)
  useEffect(() => dispatch(showIntroOnce()), [dispatch])
  // Runs on mount, too: a dialog opened when it is already done closes right away.
  useEffect(() => {
    if (isDone) close()
  }, [isDone])

  return (
    <Dialog title={strings.mini_games_title} negativeBtnText={strings.common_close}>
      <View style={styles.body}>
        {!isConnected && <ThemedText style={styles.offline}>{strings.no_connection_headline}</ThemedText>}
        <ThemedText variant="caption" secondary>
          {strings.mini_games_new_game}
        </ThemedText>
        {ownGame ? (
          <OpenGameRow game={ownGame} isOwn disabled={!isConnected} />
        ) : (
          <View style={styles.types}>
            {types.map(type => (
              <TypeTile key={type} type={type} disabled={!isConnected} />
            ))}
          </View>
        )}
        <ThemedText variant="caption" secondary>
          {strings.mini_games_open_games}
        </ThemedText>
        {otherGames.map(game => (
          <OpenGameRow key={game.id} game={game} disabled={!isConnected} />
        ))}
        {otherGames.length === 0 && <ThemedText secondary>{strings.mini_games_no_open_games}</ThemedText>}
      </View>
    </Dialog>
  )
}

function TypeTile({type, disabled}: {readonly type: MiniGameType; readonly disabled: boolean}) {
  const dispatch = useDispatch()
  const styles = useStyles()
  const {img, titleKey} = miniGameTypeInfo[type]
  // Sideways there is less height, so the tile puts a smaller picture beside the title instead of
  // above it.
  const isSideways = useShape() === 'sideways'
  return (
    <Touchable
      style={[styles.tile, isSideways && styles.lowTile]}
      testID={`new-${titleKey}`}
      disabled={disabled}
      onPress={() => dispatch(openMiniGame(type))}
    >
      <Picture name={img} size={isSideways ? 32 : 56} />
      <ThemedText variant="heading" style={styles.tileTitle}>
        {strings[titleKey]}
      </ThemedText>
    </Touchable>
  )
}

interface OpenGameRowProps {
  readonly game: MiniGame
  /**
   * Turns the row from joining into waiting: the second line shows a waiting text instead of the
   * host, the button cancels instead of joins, and the picture moves.
   */
  readonly isOwn?: boolean
  readonly disabled: boolean
}

function OpenGameRow({game, isOwn = false, disabled}: OpenGameRowProps) {
  const dispatch = useDispatch()
  const styles = useStyles()
  // The first player id counts as the host. The name stays empty if no such player is found.
  const host = useQuery(playerById(game.playerIds[0]))
  // The own game is not filtered by knownType, so the info can be missing here. Picture and
  // heading then stay empty, while the cancel button still works.
  const info = game.knownType && miniGameTypeInfo[game.knownType]
  return (
    <View style={styles.row}>
      <Motion {...(isOwn && waiting)}>{info && <Picture name={info.img} size={44} />}</Motion>
      <View style={styles.words}>
        <ThemedText variant="heading">{info && strings[info.titleKey]}</ThemedText>
        <ThemedText variant="small" secondary>
          {isOwn ? strings.mini_games_waiting : host?.getUsernameWithGridIndex()}
        </ThemedText>
      </View>
      <MainButton
        title={isOwn ? strings.common_cancel : strings.mini_games_join}
        isFilled={!isOwn}
        minWidth={84}
        disabled={disabled}
        onPress={() => dispatch(isOwn ? exitMiniGame(game) : joinMiniGame(game))}
      />
    </View>
  )
}
/**
 * Motion props for the own row; spreading false in the other rows adds none. They are read while
 * rendering, when this module has long been evaluated, so the constant may stand below its use.
 */
const waiting = {name: 'bob', duration: 1200, repeat: Infinity} as const

/**
 * A basis of 40% puts two tiles in a line, as a third would need 120%, and flexGrow lets them fill
 * it. In a row the words keep at least 105, so in a narrow dialog the button wraps below them, at
 * the end of the line.
 */
const useStyles = themedStyles(({look}) => ({
  body: {gap: 10},
  offline: {color: look.danger, textAlign: 'center'},
  types: {flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginBottom: 6},
  tile: {
    flexGrow: 1,
    flexBasis: '40%',
    alignItems: 'center',
    gap: 4,
    padding: 10,
    borderRadius: 14,
    backgroundColor: look.raised,
    boxShadow: `0px 3px 0px ${look.raisedEdge}`,
  },
  lowTile: {flexDirection: 'row', gap: 10},
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    alignItems: 'center',
    gap: 10,
    padding: 8,
    borderRadius: 14,
    backgroundColor: look.well,
  },
  words: {flexGrow: 1, flexShrink: 1, minWidth: 105},
  tileTitle: {textAlign: 'center'},
}))
