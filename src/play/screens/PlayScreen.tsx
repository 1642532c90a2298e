import {useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import {initVideoAdsToPlay} from '~/ads/counter'
import {NavigationService} from '~/base/navigation'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_HOME, SCREEN_PLAY} from '~/base/screenIds'
import {sameItems, type Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {getActiveGameModes} from '~/play/operations/gameModes'
import {markAsOnlineIfRequired} from '~/friends/operations/online'
import {activeGameModes} from '~/play/state/modes'
import {DashboardMainButton} from '~/dashboard/components/DashboardMainButton'
import {DashboardMainLayoutLarge} from '~/dashboard/components/DashboardMainLayoutLarge'
import {DashboardMainLayoutSmall} from '~/dashboard/components/DashboardMainLayoutSmall'
import {NavbarLarge} from '~/dashboard/navbar/NavbarLarge'
import {PlatformServices} from '~/platform/current'
import {LanguageChooserButton} from '~/play/components/LanguageChooserButton'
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
  if (!Object.keys(activeGameModes(getState())).length) await dispatch(getActiveGameModes())
}

export function PlayScreen() {
  const dispatch = useDispatch()
  const isLarge = useIsLargeWindow()
  const shown = useQuery(state => playOptions.filter(({isShown}) => isShown?.(state) ?? true), sameItems)
  const load = useLoad(loadModesIfMissing())
  useEffect(() => {
    void dispatch(initVideoAdsToPlay())
    void dispatch(loadTotalWinCount())
    void dispatch(markAsOnlineIfRequired())
    return PlatformServices.backButton.addListener(() => {
      back()
      return true
    })
  }, [dispatch])

  const Layout = isLarge ? DashboardMainLayoutLarge : DashboardMainLayoutSmall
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
          <View style={styles.options}>
            {shown.map((option, index) => (
              <Motion
                key={option.id}
                name="fadeInUp"
                duration={220}
                delay={index * 35}
                style={isLarge || hasLanguages(option) ? styles.whole : styles.half}
              >
                <PlayButton option={option} isFirst={index === 0} />
              </Motion>
            ))}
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

function PlayButton({
  option: {category, title, icon, picture, play, introId, hintWhen, id},
  isFirst,
}: {
  option: PlayOption
  isFirst: boolean
}) {
  const dispatch = useDispatch()
  const mode = useQuery(state => activeGameModes(state)[category ?? id])
  const hints = useQuery(hintWhen ?? always)
  const button = {
    title: title(mode),
    icon: icon ?? (mode?.fontAwesomeIcon as GlyphName | undefined),
    introId: hints ? introId : undefined,
    isPrimary: isFirst,
    imageSource: picture && pictureSource(picture),
    onPress: () => dispatch(play(mode)),
  }
  return category ? (
    <LanguageChooserButton {...button} gameModeCategory={category} />
  ) : (
    <DashboardMainButton {...button} />
  )
}
const always = () => true

const hasLanguages = ({category}: PlayOption) => !!category && category !== GameModeCategory.SANDBOX_2

const styles = StyleSheet.create({
  options: {flexDirection: 'row', flexWrap: 'wrap', gap: 12},
  whole: {width: '100%'},
  half: {flexGrow: 1, flexBasis: '45%'},
  bar: {paddingTop: 8, paddingLeft: 4},
  failure: {marginTop: 16},
})
