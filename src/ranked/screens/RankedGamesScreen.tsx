/*
 * Draws the start page of ranked play: the own standing, an unclaimed award, the play button and a
 * set of tiles that open dialogs. On mounting, the screen loads the season and the own rank, and
 * `refresh` fetches what else may be lacking. The results are not passed along but land in the
 * store, from which the components read them through `useQuery`. The same two blocks, `standing`
 * and `actions`, serve both the large and the small layout.
 */
import {useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import {succeeds} from '~/base/answers'
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_PLAY, SCREEN_RANKED_GAMES} from '~/base/screenIds'
import {sameItems, type Operation, type Query} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {useBackButton} from '~/base/useIsInFront'
import {KEY_PLAYER, ownLevel} from '~/core/state/ownPlayer'
import {DashboardMainLayoutLarge} from '~/dashboard/components/DashboardMainLayoutLarge'
import {NavbarLarge} from '~/dashboard/navbar/NavbarLarge'
import {loadInventory} from '~/inventory/operations/inventory'
import {LanguageChooserButton} from '~/play/components/LanguageChooserButton'
import {getActiveGameModes} from '~/play/operations/gameModes'
import {GameModeCategory} from '~/play/records/gameModes'
import {activeGameModes} from '~/play/state/modes'
import {StandingCard} from '~/ranked/components/StandingCard'
import * as ids from '~/ranked/dialogIds'
import {getCurrentRank, getRankedSeasonAward, getRankedSeasonInfo} from '~/ranked/operations/loads'
import {handlePlay, handleSpectate} from '~/ranked/operations/play'
import {KEY_RANKED_SEASON_AWARD, KEY_RANKED_SEASON_INFO, KEY_SHOWS_VIDEO_AD} from '~/ranked/state'
import {featureFlag} from '~/settings/featureFlags/state'
import {useLimitedWait} from '~/ui/buttons/busy'
import {Motion} from '~/ui/animation/Motion'
import {Currencies} from '~/ui/indicators/Currencies'
import {Card} from '~/ui/layout/Card'
import {LoadState} from '~/ui/layout/LoadState'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'
import {useIsLargeWindow} from '~/ui/layout/window'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import type {PictureName} from '~assets/out/pictures'

/**
 * `open` makes the operation to dispatch on a press. A tile without `isShown` is shown to
 * everybody.
 */
interface Tile {
  readonly title: TextKey
  readonly picture: PictureName
  readonly open: () => Operation<unknown>
  readonly isShown?: Query<boolean>
}
/**
 * The flag is read when the tile is pressed, not when the list is built, so flags that are loaded
 * later still decide which dialog opens.
 */
const showHighScores = (): Operation<unknown> => (dispatch, getState) =>
  dispatch(
    showModal(
      featureFlag('rankedLeaderboardsEnabled')(getState())
        ? ids.MODAL_RANKED_LEADERBOARDS
        : ids.MODAL_RANKED_GAMES_HIGH_SCORE,
    ),
  )
/**
 * The tiles appear in this order. Four have no condition, so between four and six are shown.
 */
const TILES: readonly Tile[] = [
  {title: 'ranked_leaderboards', picture: 'podium_winner', open: showHighScores},
  {
    title: 'ranked_hall_of_fame',
    picture: 'ranked_hall_of_fame',
    open: () => dispatch => dispatch(showModal(ids.MODAL_RANKED_HALL_OF_FAME)),
  },
  {
    title: 'ranked_sp_logs',
    picture: 'ranked_skill_log',
    open: () => showModal(ids.MODAL_RANKED_SP_LOGS),
    isShown: featureFlag('spLogsActive'),
  },
  {
    title: 'ranked_rules_and_prizes',
    picture: 'ranked_rules',
    open: () => showModal(ids.MODAL_RANKED_GAMES_INFO),
  },
  {
    title: 'ranked_roles',
    picture: 'ranked_roles',
    open: () => dispatch => dispatch(showModal(ids.MODAL_RANKED_ROLE_OVERVIEW)),
  },
  {
    title: 'common_spectate',
    picture: 'spectator_popcorn_small',
    open: handleSpectate,
    isShown: state => ownLevel(state) >= config.minLevelForSpectating,
  },
]

/** After a ranked game this screen is the only one of its stack. */
function back() {
  if (NavigationService.canGoBack()) NavigationService.back()
  else void NavigationService.reset(SCREEN_PLAY)
}

/** Whoever comes from a game has paid for it, and may not have been home yet. */
const refresh = (): Operation => (dispatch, getState) => {
  // None of these calls is awaited, so a slow one does not hold up the others. The award is
  // requested only while the store has none; the inventory is loaded on each mount because the
  // balance may have changed.
  if (!KEY_RANKED_SEASON_AWARD(getState())) void dispatch(getRankedSeasonAward())
  void dispatch(loadInventory())
  // The modes are loaded only if the ranked category is still lacking.
  if (!activeGameModes(getState())[GameModeCategory.RANKED]) void succeeds(() => dispatch(getActiveGameModes()))
}

export function RankedGamesScreen() {
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  const info = useQuery(KEY_RANKED_SEASON_INFO)
  // Undefined until the player is in the store.
  const skill = useQuery(state => KEY_PLAYER(state)?.seasonSkill)
  const showsVideoAd = useLimitedWait(useQuery(KEY_SHOWS_VIDEO_AD))
  const load = useLoad(getRankedSeasonInfo())
  useLoad(getCurrentRank(), skill)
  // `refresh` returns nothing, as an effect requires: React would take a returned value for a
  // clean-up function. With `dispatch` as the only dependency it does not run again on ordinary
  // renders.
  useEffect(() => dispatch(refresh()), [dispatch])
  // The back button of the device takes the same way as the one in the navbar, including the reset
  // when there is nothing to go back to.
  useBackButton(back)

  // Until the season info is there, a card with the state of its loading takes the place of the
  // standing, so a failure is seen here.
  const standing = (
    <View style={styles.stack}>
      {info ? (
        <StandingCard info={info} />
      ) : (
        <Card>
          <LoadState load={load} failedTitle={strings.ranked_season_failed} />
        </Card>
      )}
      <AwardCard />
    </View>
  )
  // Play stays disabled without season info, since `rankedGamePrice` would then report a price of
  // 0.
  const actions = (
    <View style={styles.stack}>
      <LanguageChooserButton
        isPrimary
        gameModeCategory={GameModeCategory.RANKED}
        title={strings.common_play}
        icon="trophy"
        disabled={!info}
        loading={showsVideoAd}
        onPress={() => dispatch(handlePlay())}
      />
      <Tiles />
    </View>
  )
  // This return stands below all hooks on purpose. Above them, resizing the window would change
  // the number of hooks called, which React does not allow.
  if (isLarge) {
    return (
      <DashboardMainLayoutLarge
        id={SCREEN_RANKED_GAMES}
        renderNavbar={() => <NavbarLarge handleBackPressed={back} />}
        renderSide={() => standing}
        renderMainButtons={() => actions}
      />
    )
  }
  const navbar = (
    <View style={styles.bar}>
      <View style={styles.grow}>
        <Navbar handleBackPressed={back} backButtonDarkenBackground />
      </View>
      <Currencies darkenBackground />
    </View>
  )
  return (
    <Screen id={SCREEN_RANKED_GAMES} scenery scrolls width={460} header={navbar}>
      {standing}
      {actions}
    </Screen>
  )
}

/**
 * Draws nothing without an award or after it has been claimed, so the card goes as soon as the
 * store holds the claimed award. `skillRank` 0 is shown as place 1.
 */
function AwardCard() {
  const dispatch = useDispatch()
  const award = useQuery(KEY_RANKED_SEASON_AWARD)
  if (!award || award.claimed) return null
  return (
    <Card testID="ranked-award" onPress={() => dispatch(showModal(ids.MODAL_RANKED_SELECT_AWARD))} style={styles.award}>
      <Motion name="pulse" repeat={Infinity}>
        <Picture name="ranked_award" size={48} />
      </Motion>
      <View style={styles.grow}>
        <ThemedText variant="heading" accent>
          {strings.ranked_games_claim_award}
        </ThemedText>
        <ThemedText variant="small" secondary>
          {strings.formatString(strings.ranked_chose_award_info_1, award.season.number, award.skillRank + 1)}
        </ThemedText>
      </View>
      <ThemedIcon name="angle-right" size={18} accent />
    </Card>
  )
}

function Tiles() {
  const dispatch = useDispatch()
  // `filter` makes a new array on each run, so `sameItems` is given as the comparison; by identity
  // the list would look changed every time. `??` replaces only a missing condition, so a false one
  // still hides its tile.
  const tiles = useQuery(state => TILES.filter(({isShown}) => isShown?.(state) ?? true), sameItems)
  return (
    <View style={styles.tiles}>
      {tiles.map(({title, picture, open}) => (
        <Card
          key={title}
          accessibilityLabel={strings[title]}
          onPress={() => dispatch(open())}
          style={[styles.tile, tiles.length === 4 && styles.halfTile]}
        >
          <Picture name={picture} size={52} />
          <ThemedText variant="caption" style={styles.tileTitle}>
            {strings[title]}
          </ThemedText>
        </Card>
      ))}
    </View>
  )
}

/**
 * A basis of 30% puts three tiles in a row, and growing fills a shorter last row. Exactly four
 * tiles get 45% instead, which makes two rows of two rather than three and one.
 */
const styles = StyleSheet.create({
  stack: {gap: 12},
  grow: {flex: 1},
  bar: {flexDirection: 'row', alignItems: 'center', paddingTop: 8, paddingLeft: 4, paddingRight: 16},
  award: {flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10},
  tiles: {flexDirection: 'row', flexWrap: 'wrap', gap: 10},
  tile: {flexGrow: 1, flexBasis: '30%', alignItems: 'center', gap: 4, paddingVertical: 12, paddingHorizontal: 0},
  halfTile: {flexBasis: '45%'},
  tileTitle: {textAlign: 'center'},
})
