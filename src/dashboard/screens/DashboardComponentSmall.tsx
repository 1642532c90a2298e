/*
 * Builds home for a phone as one screen: a top bar, a stage with the player's figure, and a ground
 * with the play button and the menu entries. A low window sets stage and ground side by side
 * instead of one above the other, and moves the purse into the top row. The menu entries come from
 * the same hook as in the wide layout but are drawn here as small tiles. The medals are fetched
 * once the screen is usable and shown once home has settled.
 */
import {View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_HOME} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {UpdateLink} from '~/dashboard/components/UpdateLink'
import {gameModesAreKnown} from '~/play/state/modes'
import {FestivalLight} from '~/dashboard/components/FestivalLight'
import {DashboardMainButton} from '~/dashboard/components/DashboardMainButton'
import {OwnPlayer} from '~/dashboard/components/OwnPlayer'
import {OwnVillager} from '~/dashboard/components/OwnVillager'
import {useLaterPieces} from '~/dashboard/components/PieceList'
import {Purse} from '~/dashboard/components/Purse'
import {useMenuEntries} from '~/dashboard/components/useMenuEntries'
import {SmallNavbarButtons} from '~/dashboard/navbar/SmallNavbarButtons'
import {clickStartGame} from '~/dashboard/operations/startGame'
import {KEY_SETTLED} from '~/dashboard/state'
import {useLimitedWait} from '~/ui/buttons/busy'
import {HintDot} from '~/ui/indicators/HintDot'
import {Icon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {useInsets} from '~/ui/layout/safeArea'
import {Screen} from '~/ui/layout/Screen'
import {useIsLowWindow, useIsNarrowWindow} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'

/**
 * Some numbers belong together. The play button's margin of -36 lifts it over the upper edge of
 * the ground, which has no padding at the top; in a low window 14 keeps it inside. A pressed tile
 * sinks by 3 while its shadow shrinks from 4 to 1, so its lower edge seems to stay where it was.
 * Change one of these and the other has to follow.
 */
const useStyles = themedStyles(({look}) => ({
  top: {paddingTop: 10, paddingHorizontal: 12, gap: 8, zIndex: 1},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8},
  purse: {flexWrap: 'wrap'},
  lowPurse: {flexGrow: 1},
  stage: {flex: 1, minHeight: 0},
  body: {flex: 1, minHeight: 0},
  lowBody: {flexDirection: 'row'},
  /** Between the medals. */
  logo: {width: '52%', maxWidth: 420, height: '24%', marginTop: '3%', alignSelf: 'center'},
  behindPlay: {bottom: 26},
  /** Beside the medals. */
  lowVillager: {left: 160},
  ground: {
    backgroundColor: look.page,
    borderTopLeftRadius: 30,
    borderTopRightRadius: 30,
    paddingHorizontal: 14,
    boxShadow: `0px -4px 0px ${look.cardEdge}`,
  },
  lowGround: {width: '42%', maxWidth: 380, alignSelf: 'flex-end', marginRight: 12},
  controls: {width: '100%', maxWidth: 560, alignSelf: 'center'},
  play: {marginTop: -36, marginHorizontal: 18},
  lowPlay: {marginTop: 14},
  entries: {flexDirection: 'row', gap: 9, marginTop: 14},
  entry: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 5,
    minHeight: 66,
    borderRadius: 17,
    backgroundColor: look.raised,
    boxShadow: `0px 4px 0px ${look.raisedEdge}`,
  },
  locked: {backgroundColor: look.well, boxShadow: 'none'},
  pressed: {transform: [{translateY: 3}], boxShadow: `0px 1px 0px ${look.raisedEdge}`},
  name: {fontSize: 12.5, lineHeight: 16, fontWeight: '800'},
  longName: {fontSize: 10.5},
  opensWhen: {fontSize: 10, lineHeight: 13, fontWeight: '700', textAlign: 'center'},
  hint: {top: -3, right: -3},
}))

/** More letters than this are too wide for a quarter of the smallest phones. */
const LONGEST_NAME = 9

/**
 * Kept outside the component so that its identity survives a render.
 */
const fetchMedals = () => import('~/dashboard/components/SideMedals')

/**
 * Draws one tile of the menu, in one of two forms: a locked one that tells when it opens and
 * cannot be pressed, or a button with an optional hint dot. The hooks all run before the choice,
 * so a tile may unlock between two renders without changing their order.
 */
function Entry({title, icon, introId, lockedUntil, onPress}: ReturnType<typeof useMenuEntries>[number]) {
  const styles = useStyles()
  const {look} = useTheme()
  // The hook has to stand first: behind the length check it would run for some names and not for
  // others. In a narrow window a name of 9 letters keeps the size 12.5, and one of 10 letters
  // drops to 10.5. The translated text is measured, so the outcome may differ between languages.
  const isTight = useIsNarrowWindow() && strings[title].length > LONGEST_NAME
  // The value is both the condition and the text in the second line of the tile. An empty text
  // would therefore count as unlocked.
  if (lockedUntil) {
    return (
      <View style={[styles.entry, styles.locked]}>
        <Icon name="lock" size={15} color={look.muted} />
        <View>
          <ThemedText secondary style={[styles.name, styles.opensWhen]}>
            {strings[title]}
          </ThemedText>
          <ThemedText secondary style={styles.opensWhen}>
            {lockedUntil}
          </ThemedText>
        </View>
      </View>
    )
  }
  // An entry without an action keeps its looks but is disabled. The full opacity leaves the
  // feedback to the pressed style, which makes the tile sink.
  return (
    <Touchable
      role="button"
      disabled={!onPress}
      onPress={onPress}
      activeOpacity={1}
      style={styles.entry}
      pressedStyle={styles.pressed}
    >
      <Icon name={icon} size={24} color={look.accent} />
      <ThemedText style={[styles.name, isTight && styles.longName]}>{strings[title]}</ThemedText>
      {introId && <HintDot introId={introId} containerStyle={styles.hint} />}
    </Touchable>
  )
}

/** Home on a phone: the thumb finds the play button, and the rest, at the lower end. */
export function DashboardComponentSmall({isUsable}: {readonly isUsable: boolean}) {
  const dispatch = useDispatch()
  const styles = useStyles()
  // The ground reaches below the safe area while its controls stay above it. With an inset of 34
  // the margin is -34 and the padding 52, which leaves 18 between the tiles and the inset; without
  // an inset the padding is just those 18.
  const {bottom} = useInsets()
  // The play button shows as loading while the game modes are unknown, within the limit that the
  // hook sets.
  const waitsForModes = useLimitedWait(!useQuery(gameModesAreKnown))
  // Holds back the medals alone. The figure, the purse and the play button do not wait for it.
  const isSettled = useQuery(KEY_SETTLED)
  // Switches several things that have to fit together: the direction of the body, the place of the
  // purse, the logo, which a low window leaves out, the part and position of the figure, and the
  // width of the ground.
  const isLow = useIsLowWindow()
  const entries = useMenuEntries()
  // Undefined until the screen is usable and the import has arrived, which is why it is checked
  // again before it is drawn. The capital letter lets JSX treat it as a component.
  const MedalColumns = useLaterPieces(isUsable, fetchMedals)?.MedalColumns
  return (
    <Screen id={SCREEN_HOME} scenery width="full">
      <FestivalLight />
      <View style={styles.top}>
        <View style={styles.row}>
          <OwnPlayer />
          {isLow && <Purse style={styles.lowPurse} />}
          <SmallNavbarButtons />
        </View>
        {!isLow && <Purse style={styles.purse} />}
        <UpdateLink />
      </View>
      <View style={[styles.body, isLow && styles.lowBody]}>
        <View style={styles.stage}>
          {!isLow && <Picture name="logo" alt="Brindlemoor" style={styles.logo} />}
          <OwnVillager part={isLow ? 0.72 : 0.56} style={isLow ? styles.lowVillager : styles.behindPlay} />
          {isSettled && MedalColumns && <MedalColumns />}
        </View>
        <View style={[styles.ground, isLow && styles.lowGround, {marginBottom: -bottom, paddingBottom: bottom + 18}]}>
          <Motion name="popIn" duration={260} style={styles.controls}>
            <DashboardMainButton
              isPrimary
              title={strings.common_play}
              icon="paw"
              loading={waitsForModes}
              onPress={() => dispatch(clickStartGame())}
              containerStyle={isLow ? styles.lowPlay : styles.play}
            />
          </Motion>
          <View style={[styles.controls, styles.entries]}>
            {entries.map(entry => (
              <Entry key={entry.title} {...entry} />
            ))}
          </View>
        </View>
      </View>
    </Screen>
  )
}
