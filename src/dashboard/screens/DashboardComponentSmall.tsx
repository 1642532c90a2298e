import {View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_HOME} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {UpdateLink} from '~/dashboard/components/UpdateLink'
import {gameModesAreKnown} from '~/play/state/modes'
import {DashboardMainButton} from '~/dashboard/components/DashboardMainButton'
import {MedalColumn} from '~/dashboard/components/MedalColumn'
import {OwnPlayer} from '~/dashboard/components/OwnPlayer'
import {OwnVillager} from '~/dashboard/components/OwnVillager'
import {useLaterPieces} from '~/dashboard/components/PieceList'
import {Purse} from '~/dashboard/components/Purse'
import {useMenuEntries} from '~/dashboard/components/useMenuEntries'
import {HelpButton, SmallNavbarButtons} from '~/dashboard/navbar/SmallNavbarButtons'
import {clickStartGame} from '~/dashboard/operations/startGame'
import {introIds} from '~/intros/ids'
import {HintDot} from '~/ui/indicators/HintDot'
import {Icon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {useInsets} from '~/ui/layout/safeArea'
import {Screen} from '~/ui/layout/Screen'
import {useIsLowWindow} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'

const useStyles = themedStyles(({look}) => ({
  top: {paddingTop: 10, paddingHorizontal: 12, gap: 8, zIndex: 1},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8},
  purse: {flexWrap: 'wrap'},
  lowPurse: {flexGrow: 1},
  stage: {flex: 1, minHeight: 0},
  body: {flex: 1, minHeight: 0},
  lowBody: {flexDirection: 'row'},
  logo: {width: '62%', maxWidth: 420, height: '26%', marginTop: '3%', alignSelf: 'center'},
  side: {position: 'absolute', top: 4, bottom: 40, pointerEvents: 'box-none'},
  left: {left: 4},
  right: {right: 4},
  behindPlay: {bottom: 26},
  help: {padding: 6, alignItems: 'center'},
  lowSide: {bottom: 0},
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
  inLine: {flexDirection: 'row', gap: 9, minHeight: 50},
  pressed: {transform: [{translateY: 3}], boxShadow: `0px 1px 0px ${look.raisedEdge}`},
  name: {fontSize: 12.5, lineHeight: 16, fontWeight: '800'},
  hint: {top: -3, right: -3},
}))

const fetchButtons = () => import('~/dashboard/sideButtons')

/** Home on a phone: the thumb finds the play button, and the rest, at the lower end. */
export function DashboardComponentSmall({isUsable}: {readonly isUsable: boolean}) {
  const dispatch = useDispatch()
  const styles = useStyles()
  const {look} = useTheme()
  const {bottom} = useInsets()
  const modesAreKnown = useQuery(gameModesAreKnown)
  const isLow = useIsLowWindow()
  const entries = useMenuEntries()
  const medals = useLaterPieces(isUsable, fetchButtons)
  return (
    <Screen id={SCREEN_HOME} scenery width="full">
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
          <OwnVillager part={isLow ? 0.72 : 0.44} style={!isLow && styles.behindPlay} />
          <View style={[styles.side, styles.left, isLow && styles.lowSide]}>
            <MedalColumn pieces={medals?.phoneInbox} />
          </View>
          <View style={[styles.side, styles.right, isLow && styles.lowSide]}>
            <View style={styles.help}>
              <HelpButton />
            </View>
            <MedalColumn pieces={medals?.phoneFeatures} scrollsToEnd />
          </View>
        </View>
        <View style={[styles.ground, isLow && styles.lowGround, {marginBottom: -bottom, paddingBottom: bottom + 18}]}>
          <Motion name="popIn" duration={260} style={styles.controls}>
            <DashboardMainButton
              isPrimary
              title={strings.common_play}
              icon="paw"
              loading={!modesAreKnown}
              introId={introIds.PLAY_DASHBOARD_VISITED}
              onPress={() => dispatch(clickStartGame())}
              containerStyle={isLow ? styles.lowPlay : styles.play}
            />
          </Motion>
          {entries.length > 0 && (
            <View style={[styles.controls, styles.entries]}>
              {entries.map(({title, icon, introId, onPress}) => (
                <Touchable
                  key={title}
                  onPress={onPress}
                  activeOpacity={1}
                  style={[styles.entry, entries.length < 3 && styles.inLine]}
                  pressedStyle={styles.pressed}
                >
                  <Icon name={icon} size={24} color={look.accent} />
                  <ThemedText style={styles.name}>{strings[title]}</ThemedText>
                  {introId && <HintDot introId={introId} containerStyle={styles.hint} />}
                </Touchable>
              ))}
            </View>
          )}
        </View>
      </View>
    </Screen>
  )
}
