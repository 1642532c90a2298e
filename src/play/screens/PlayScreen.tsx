/*
 * Shows the ways to start a game as a grid of buttons, with the choice of language above and a
 * notice below when the game modes could not be loaded. Queries that come with the entries of
 * `playOptions` decide whether a button is shown, whether its tile asks for more wins and whether
 * it is marked as the next to try. Title, icon and required wins can come from the active game
 * mode that belongs to the option. The modes are fetched only if the state holds none, so the
 * buttons have to render without them too.
 */
import {useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import {initVideoAdsToPlay} from '~/ads/counter'
import {config} from '~/base/config'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_HOME, SCREEN_PLAY} from '~/base/screenIds'
import {sameItems, type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {useBackButton} from '~/base/useIsInFront'
import {getActiveGameModes} from '~/play/operations/gameModes'
import {markAsOnlineIfRequired} from '~/friends/operations/online'
import {activeGameModes} from '~/play/state/modes'
import {DashboardMainButton} from '~/dashboard/components/DashboardMainButton'
import {DashboardMainLayoutLarge} from '~/dashboard/components/DashboardMainLayoutLarge'
import {DashboardMainLayoutSmall} from '~/dashboard/components/DashboardMainLayoutSmall'
import {NavbarLarge} from '~/dashboard/navbar/NavbarLarge'
import {LanguageChooserButton} from '~/play/components/LanguageChooserButton'
import {PlayTile} from '~/play/components/PlayTile'
import {haveSameLanguage} from '~/play/operations/languages'
import {categoryName} from '~/play/records/gameModeText'
import {firstNotVisited} from '~/intros/state'
import {playerHasLevelForRankedGamesButton} from '~/core/state/ownPlayer'
import {ThemedText} from '~/ui/Text'
import {playOptions, type PlayOption} from '~/play/components/playOptions'
import {GameModeCategory} from '~/play/records/gameModes'
import {loadTotalWinCount} from '~/profile/operations/stats'
import {Motion} from '~/ui/animation/Motion'
import {Card} from '~/ui/layout/Card'
import {LoadFailedBar} from '~/ui/layout/LoadState'
import {Navbar} from '~/ui/layout/Navbar'
import {useIsLargeWindow} from '~/ui/layout/window'
import type {GlyphName} from '~assets/out/glyphs'

/** The play screen is often the only one of its stack: then home lies behind it. */
const back = () => {
  if (NavigationService.canGoBack()) NavigationService.back()
  else void NavigationService.reset(SCREEN_HOME)
}

/** Home's request may have failed, and whoever comes here from a game has not been home yet. */
const loadModesIfMissing = (): Operation<Promise<void>> => async (dispatch, getState) => {
  // An empty answer looks the same as no answer here, so a later visit asks again.
  if (!Object.keys(activeGameModes(getState())).length) await dispatch(getActiveGameModes())
}

/** All but the first, which nobody overlooks. */
const othersToTry: Query<readonly PlayOption[]> = state =>
  playOptions.slice(1).filter(({isShown = always, hasWins = always}) => isShown(state) && hasWins(state))

/**
 * The first shown option gets a whole row and the rest share theirs. The queries run apart from
 * the load, so the options are there while it is running or has failed.
 */
export function PlayScreen() {
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  // An option without an `isShown` query is shown. `filter` builds a new array on every run, so
  // the comparison by items keeps an unchanged choice from counting as a new one.
  const shown = useQuery(state => playOptions.filter(({isShown}) => isShown?.(state) ?? true), sameItems)
  // The inner list depends on the state as well, because options that are hidden or still need
  // wins must not be suggested. The ids go in in the order of `playOptions`.
  const next = useQuery(state => firstNotVisited(othersToTry(state).map(({introId}) => introId))(state))
  const hasAllModes = useQuery(playerHasLevelForRankedGamesButton)
  const load = useLoad(loadModesIfMissing())
  // These three are neither awaited nor tied to `load`, so their outcome does not bring up the
  // notice about the modes.
  useEffect(() => {
    void dispatch(initVideoAdsToPlay())
    void dispatch(loadTotalWinCount())
    void dispatch(markAsOnlineIfRequired())
  }, [dispatch])
  useBackButton(back)

  // Crossing the window threshold changes the component type, so React mounts the content anew.
  // The hooks above belong to this screen and keep their state.
  const Layout = isLarge ? DashboardMainLayoutLarge : DashboardMainLayoutSmall
  // The delays grow with the position: 0, 35, 70 and so on, which lets the buttons appear one
  // after the other. The tile about more modes stands outside of that list. It gets no press
  // handler and only names the level that is needed.
  return (
    <Layout
      id={SCREEN_PLAY}
      renderNavbar={() =>
        isLarge ? (
          <NavbarLarge handleBackPressed={back} />
        ) : (
          <View style={styles.bar}>
            <Navbar handleBackPressed={back} backButtonDarkenBackground />
          </View>
        )
      }
      renderMainButtons={() => (
        <>
          <Languages />
          <View style={styles.options}>
            {shown.map((option, index) => (
              <Motion
                key={option.id}
                name="fadeInUp"
                duration={220}
                delay={index * 35}
                style={index === 0 ? styles.whole : styles.half}
              >
                <PlayButton option={option} isFirst={index === 0} introId={next} />
              </Motion>
            ))}
            {!hasAllModes && (
              <View style={styles.half}>
                <PlayTile
                  title={strings.play_more_modes}
                  about={strings.formatString(strings.level_label, config.minLevelToDisplayRankedGames)}
                />
              </View>
            )}
          </View>
          {load.status === 'failed' && (
            <Card flush style={styles.failure}>
              <LoadFailedBar load={load} text={strings.play_modes_load_failed} />
            </Card>
          )}
        </>
      )}
    />
  )
}

interface PlayButtonProps {
  readonly option: PlayOption
  /**
   * Goes by the position among the shown options, so the next one moves up if the first of
   * `playOptions` is hidden.
   */
  readonly isFirst: boolean
  /** Of the one that is marked, as what to try next. */
  readonly introId: string | undefined
}

/**
 * Builds one set of properties for both looks. The first option becomes the main button, which
 * does not mention missing wins. The others become tiles, whose text depends on them.
 */
function PlayButton({option, isFirst, introId}: PlayButtonProps) {
  const {category, title, about, icon, picture, play, id, hasWins} = option
  const dispatch = useDispatch()
  // An option without a category is looked up by its own id. The result is undefined as long as
  // the modes are missing, and everything below has to cope with that.
  const mode = useQuery(state => activeGameModes(state)[category ?? id])
  // This only chooses the text of a tile. A press calls `play` in either case.
  const canPlay = useQuery(hasWins ?? always)
  // The option's own icon goes before the one of the mode. The intro id is passed on only by the
  // option that was picked as next, so the others stay unmarked.
  const button = {
    title: title(mode),
    icon: icon ?? (mode?.fontAwesomeIcon as GlyphName | undefined),
    introId: option.introId === introId ? introId : undefined,
    onPress: () => dispatch(play(mode)),
  }
  if (isFirst) return <DashboardMainButton {...button} isPrimary subtitle={about()} />
  // With a requirement of 20 the text names 20, and without a loaded mode it names 0. It is seen
  // only on a tile whose `hasWins` query gives false.
  const needsWins = strings.formatString(strings.play_after_wins, mode?.minWinRequirement ?? 0)
  return <PlayTile {...button} picture={picture} about={canPlay ? about() : needsWins} />
}
/**
 * Stands in for a missing query, so that callers can run it without a check.
 */
const always = () => true

/** One choice while all kinds of games are played in the same language, else one for each. */
function Languages() {
  // The hooks stay above the early return, since React needs the same ones in every render. With
  // the categories A, B and C in one language, A's button is shown and B and C are handed to it as
  // those that share it.
  const categories = useQuery(categoriesWithLanguages, sameItems)
  const modes = useQuery(activeGameModes)
  const areSame = useQuery(haveSameLanguage(categories))
  const [first, ...others] = categories
  if (!first) return null
  if (areSame)
    return (
      <View style={styles.languages}>
        <LanguageChooserButton gameModeCategory={first} sharedWith={others} size={30} showsName />
      </View>
    )
  return (
    <View style={styles.languages}>
      {categories.map(category => (
        <View key={category} style={styles.language}>
          <ThemedText variant="small">{categoryName(category, modes)}</ThemedText>
          <LanguageChooserButton gameModeCategory={category} size={26} />
        </View>
      ))}
    </View>
  )
}

/** Of the options that the player sees. Sandbox games have no language. */
const categoriesWithLanguages: Query<readonly string[]> = state =>
  playOptions.flatMap(({category, isShown}) =>
    category && category !== GameModeCategory.SANDBOX_2 && isShown?.(state) ? category : [],
  )

/**
 * Two halves take 90% of a row, which leaves room for the gap of 9 from a width of 90 on. Growing
 * fills the rest, so a single half in the last row becomes as wide as the first option.
 */
const styles = StyleSheet.create({
  languages: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 14, marginBottom: 4},
  language: {flexDirection: 'row', alignItems: 'center'},
  options: {flexDirection: 'row', flexWrap: 'wrap', gap: 9},
  whole: {width: '100%'},
  half: {flexGrow: 1, flexBasis: '45%'},
  bar: {paddingTop: 8, paddingLeft: 4},
  failure: {marginTop: 16},
})
