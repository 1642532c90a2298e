import {useEffect, useState, type ReactNode} from 'react'
import {I18nManager, StyleSheet, View} from 'react-native'
import {SCREEN_TUTORIAL_INTRO} from '~/base/screenIds'
import {strings, type TextKey} from '~/base/texts/strings'
import {DEVICE_WITH_SMALL_WIDTH} from '~/platform/checks'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {HintDot} from '~/ui/indicators/HintDot'
import {SafeAreaView} from '~/ui/layout/layout'
import {MainButton} from '~/ui/buttons/MainButton'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {TransparentPressable} from '~/ui/buttons/Pressable'
import {CloseButton} from '~/ui/buttons/smallButtons'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider, useTheme} from '~/ui/theme'
import {gradient} from '~/ui/webStyle'
import type {PictureName} from '~assets/out/pictures'

/** The seat whose villager died on the page before. */
export interface TutorialData {
  readonly killedIdx: number
}
export interface PageProps {
  readonly handleNext: (data?: TutorialData) => void
  readonly handleCancel?: () => void
  readonly tutorialData?: TutorialData | undefined
}

/** In seconds: first dots, then words. */
const DOTS_AFTER = 2
const HINT_AFTER = 8
const WEREWOLF = 0

export const TutorialIntro0 = (props: PageProps) => (
  <Frame {...props} number={0} button={strings.common_next}>
    <Seats>
      {seat => (
        <Picture name={seat === WEREWOLF ? 'icon_werewolf_filled' : 'icon_villager_filled'} style={styles.large} />
      )}
    </Seats>
  </Frame>
)
export const TutorialIntro1 = (props: PageProps) => (
  <Choice
    {...props}
    number={1}
    button={strings.common_next}
    villager="icon_villager_filled_sleeping"
    mark="vote_werewolves_selected"
  />
)
export const TutorialIntro2 = (props: PageProps) => (
  <Choice
    {...props}
    number={2}
    button={strings.common_done}
    villager="icon_villager_filled"
    mark="vote_day_selected"
    dead={props.tutorialData?.killedIdx}
  />
)

interface ChoiceProps extends PageProps {
  readonly number: 1 | 2
  readonly button: string
  readonly villager: PictureName
  readonly mark: PictureName
  readonly dead?: number | undefined
}
/** A villager has to be tapped; whoever does not know that is helped after a while. */
function Choice({number, button, villager, mark, dead, ...props}: ChoiceProps) {
  const [selectedIndex, setSelectedIndex] = useState<number>()
  const [hintTimer, setHintTimer] = useState(0)
  const waits = selectedIndex === undefined
  useEffect(() => {
    if (!waits) return
    const timer = setInterval(() => setHintTimer(seconds => seconds + 1), 1000)
    return () => clearInterval(timer)
  }, [waits])
  return (
    <Frame
      {...props}
      number={number}
      {...(!waits && {button})}
      hint={waits && hintTimer > HINT_AFTER}
      handleNext={() => props.handleNext({killedIdx: selectedIndex!})}
    >
      <Seats>
        {seat => {
          if (seat === dead)
            return (
              <Motion name="fadeInDownBig" duration={500} style={styles.grave}>
                <Picture name="gravestone_sticker" style={styles.whole} />
              </Motion>
            )
          if (seat === WEREWOLF) return <Picture name="icon_werewolf_filled" style={styles.figure} />
          return (
            <TransparentPressable
              onPress={() => setSelectedIndex(seat)}
              role="radio"
              aria-checked={seat === selectedIndex}
              accessibilityLabel={`${strings.role_villager_name} ${seat}`}
              style={styles.whole}
            >
              <Picture name={villager} style={styles.figure} />
              {seat === selectedIndex && (
                <View style={styles.mark}>
                  <Motion name="pulse" duration={2000} repeat={Infinity}>
                    <Picture name={mark} style={styles.turned} />
                  </Motion>
                </View>
              )}
              {waits && hintTimer > DOTS_AFTER && <HintDot containerStyle={styles.dot} dotSize={18} />}
            </TransparentPressable>
          )
        }}
      </Seats>
    </Frame>
  )
}

const Seats = ({children}: {readonly children: (seat: number) => ReactNode}) => (
  <View style={styles.seats}>
    {[0, 2].map(first => (
      <View key={first} style={styles.row}>
        {[first, first + 1].map(seat => (
          <View key={seat} style={styles.seat}>
            {children(seat)}
          </View>
        ))}
      </View>
    ))}
  </View>
)

interface FrameProps extends PageProps {
  readonly number: 0 | 1 | 2
  readonly button?: string
  readonly hint?: boolean
  readonly children: ReactNode
}
function Frame({number, button, hint, handleNext, handleCancel, children}: FrameProps) {
  const {isDark} = useTheme()
  const isNight = number === 1
  const text = (part: 'title' | 'message') => strings[`tutorial_intro_${number}_${part}` satisfies TextKey]
  return (
    <View style={styles.page} testID={SCREEN_TUTORIAL_INTRO}>
      <BackgroundTile
        {...(isNight ? {darkStyle: true} : {backgroundColor: isDark ? '#6d3f34' : '#b4561c', patternOpacity: 0.08})}
      />
      <View style={[styles.fill, gradient(isNight ? '#0f1130' : '#00000033', '#00000000')]} />
      <ThemeProvider isDark>
        <SafeAreaView style={styles.column}>
          {handleCancel && <CloseButton onPress={handleCancel} />}
          <ThemedText variant="heading" style={styles.progress}>
            {number + 1} / 3
          </ThemedText>
          <View style={styles.words}>
            <ThemedText variant="title" style={styles.headline}>
              {text('title')}
            </ThemedText>
            <ThemedText style={styles.message}>{text('message')}</ThemedText>
          </View>
          {children}
          <Motion name={hint ? 'pulse' : undefined} duration={2000} repeat={Infinity}>
            <ThemedText
              accent={isNight}
              variant="heading"
              aria-live="polite"
              style={[styles.hint, !isNight && styles.white]}
            >
              {hint ? strings.tutorial_intro_1_hint : ' '}
            </ThemedText>
          </Motion>
          <View style={styles.next}>
            {button && <MainButton isFilled title={button} minWidth={100} onPress={() => handleNext()} />}
          </View>
        </SafeAreaView>
      </ThemeProvider>
    </View>
  )
}

const fill = {position: 'absolute', inset: 0} as const
const SIDE = DEVICE_WITH_SMALL_WIDTH ? '4%' : '10%'
const styles = StyleSheet.create({
  fill,
  page: {flex: 1, overflow: 'hidden'},
  column: {flex: 1, width: '100%', maxWidth: 620, alignSelf: 'center'},
  progress: {position: 'absolute', top: 12, right: 12, color: 'white', fontSize: 16},
  words: {marginHorizontal: SIDE, marginTop: 60, gap: 10},
  headline: {color: 'white', fontSize: 24, lineHeight: 30},
  message: {color: 'white', fontSize: 16, lineHeight: 23},
  seats: {flex: 1, minHeight: 0, maxHeight: 560, padding: '5%', gap: 10},
  row: {flex: 1, minHeight: 0, flexDirection: 'row', gap: 10},
  seat: {flex: 1, minWidth: 0, borderRadius: 18, backgroundColor: '#ffffff14'},
  whole: {width: '100%', height: '100%'},
  large: {position: 'absolute', top: '5%', left: '9%', width: '82%', height: '90%'},
  figure: {position: 'absolute', top: '10%', left: '18%', width: '64%', height: '80%'},
  grave: {position: 'absolute', top: '13%', left: '7.5%', width: '85%', height: '75%'},
  mark: {position: 'absolute', top: 13, left: '7%', width: '32%', aspectRatio: 1},
  turned: {width: '100%', height: '100%', transform: [{rotate: I18nManager.isRTL ? '45deg' : '-45deg'}]},
  dot: {bottom: '4%', left: '16%'},
  hint: {fontSize: 16, textAlign: 'center', marginHorizontal: SIDE, marginTop: '2%'},
  white: {color: 'white'},
  next: {
    marginTop: 'auto',
    minHeight: 74,
    paddingHorizontal: 16,
    paddingBottom: 16,
    alignItems: 'flex-end',
    justifyContent: 'flex-end',
  },
})
