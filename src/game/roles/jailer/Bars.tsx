/*
 * Draws jail bars that animate shut and open, and the dark cover for seats outside the jail.
 * `Bars` turns the plain `isClosed` prop into a cycle of four stages, where a change of the prop
 * starts a movement and the end of the movement leads to a resting stage. `SeatBars` fits this to
 * a single seat, picks the picture by window size and puts `Hands` inside, so that they move with
 * the bars. Look and sound come from the chosen entry of `JAILS`.
 */
import {useEffect, useState, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {strings} from '~/base/texts/strings'
import {ABOVE_NAME} from '~/game/roles/kit/SeatTap'
import {useIsNews} from '~/game/screen/layers'
import {seats} from '~/game/board/seats'
import {Team} from '~/roles/records/team'
import {Motion} from '~/ui/animation/Motion'
import type {Step} from '~/ui/animation/motions'
import {useIsLargeWindow} from '~/ui/layout/window'
import {Picture} from '~/ui/pictures/Picture'
import type {PictureName} from '~assets/out/pictures'
import {SOUNDS} from '~assets/out/sounds'

/**
 * The two moving stages are also the field names looked up in `JAILS`, so they have to be renamed
 * together.
 */
type Stage = 'open' | 'falling' | 'closed' | 'rising'
/**
 * Ends fully transparent, so nothing visibly disappears when the bars are unmounted afterwards.
 */
const SLIDE_OUT: readonly Step[] = [
  {x: 0, opacity: 1},
  {x: -320, opacity: 0},
]
/** The jailer's steel bars drop with a clang; the warden's wooden ones slide in silently. */
const JAILS = {
  jailer: {
    falling: 'fadeInDownBig',
    rising: 'fadeOutUp',
    sound: SOUNDS.ROLE_JAILER_BARS,
    seat: 'jailer_bars_small',
    wideSeat: 'jailer_bars_wide_small',
  },
  warden: {
    falling: 'fadeInLeftBig',
    rising: SLIDE_OUT,
    sound: undefined,
    seat: 'warden_bars',
    wideSeat: 'warden_bars_wide',
  },
} as const
type Jail = keyof typeof JAILS

interface BarsProps {
  readonly isClosed: boolean
  /** Animates bars that are closed when the component mounts. */
  readonly fallsOnMount?: boolean
  readonly jail?: Jail
  /**
   * Not derived from `jail`, so a caller who changes the jail has to choose a matching picture
   * too.
   */
  readonly image: PictureName
  readonly children?: ReactNode
}

/** Fills its parent. The bars fall when `isClosed` turns true and rise when it turns false. */
export function Bars({isClosed, fallsOnMount = false, jail = 'jailer', image, children}: BarsProps) {
  // Matters for the first render only, because `useState` ignores its argument later. Bars that
  // mount as `closed` stand still and make no sound.
  const closedStage = fallsOnMount ? 'falling' : 'closed'
  const [stage, setStage] = useState<Stage>(isClosed ? closedStage : 'open')
  const wasClosed = stage === 'falling' || stage === 'closed'
  // Corrects the stage during rendering, so React starts over before the outdated stage is
  // painted. If the stage is `closed` and `isClosed` becomes false, `wasClosed` is true and the
  // stage turns to `rising`. That counts as not closed, so the next pass finds both sides equal
  // and the loop ends. A change in mid-movement reverses it the same way.
  if (isClosed !== wasClosed) setStage(isClosed ? 'falling' : 'rising')
  const motion = stage === 'falling' || stage === 'rising' ? JAILS[jail][stage] : undefined
  const {sound} = JAILS[jail]
  // Plays at the start of both movements, since falling and rising have different motions. At rest
  // `motion` is undefined, so reaching the end is silent, and so is a jail without a sound.
  useEffect(() => {
    if (motion && sound) void SoundEffectsManager.playEffect(sound)
  }, [motion, sound])
  // Has to stay below the hooks, which React needs in the same order on every render. The children
  // are unmounted along with open bars.
  if (stage === 'open') return null
  return (
    <View style={styles.clip}>
      <Motion name={motion} duration={1000} onEnd={() => setStage(isClosed ? 'closed' : 'open')} style={styles.fill}>
        <Picture name={image} alt={strings.role_jailer_bars} resizeMode="cover" style={styles.fill} />
        {children}
      </Motion>
    </View>
  )
}

/** Bars over one seat, with the prisoner's hands on them. */
export function SeatBars({
  index,
  isClosed,
  jail = 'jailer',
}: Pick<BarsProps, 'isClosed' | 'jail'> & {readonly index: number}) {
  const isWide = useIsLargeWindow()
  // Only the value at mount has an effect, because `Bars` uses `fallsOnMount` just for its initial
  // stage.
  const isNews = useIsNews()
  return (
    <View style={styles.seat}>
      <Bars isClosed={isClosed} fallsOnMount={isNews} jail={jail} image={JAILS[jail][isWide ? 'wideSeat' : 'seat']}>
        <Hands index={index} />
      </Bars>
    </View>
  )
}

/** Covers a seat that is outside the jail. */
export const JailDarkness = ({children}: {readonly children?: ReactNode}) => (
  <Motion name="fadeIn" duration={1000} style={styles.darkness} testID="jail-darkness">
    {children}
  </Motion>
)

const OFFLINE_TINT = '#353535'

function Hands({index}: {readonly index: number}) {
  // The index must belong to an existing seat. The `!` is no check at run time, so a wrong index
  // throws at the first use of `seat`.
  const seat = seats[index]!
  const isWide = useIsLargeWindow()
  const isWerewolf = useQuery(state => seat.playerRole(state)?.team === Team.WEREWOLF)
  const hand = useQuery(state => seat.playerAvatar(state)?.bodyPaint?.handImage)
  const tint = useQuery(seat.isPlayerOffline) ? OFFLINE_TINT : undefined
  const isAlive = useQuery(seat.isPlayerAlive)
  // A werewolf needs no hand image, but any other prisoner without one gets no hands. The delay of
  // 750 lets the hands appear in the last quarter of the fall, which takes 1000.
  if (!isAlive || (!isWerewolf && !hand)) return null
  return (
    <Motion name="fadeIn" duration={500} delay={750} style={styles.hands}>
      {isWerewolf ? (
        <Picture
          name={isWide ? 'jailer_hands_werewolf_wide' : 'jailer_hands_werewolf'}
          tint={tint}
          style={styles.fill}
        />
      ) : (
        <>
          <Picture source={hand?.imageSrc} tint={tint} style={styles.hand} />
          <Picture source={hand?.imageSrc} tint={tint} style={[styles.hand, styles.mirrored]} />
        </>
      )}
    </Motion>
  )
}

/**
 * `pointerEvents: 'none'` lets taps through to what lies beneath; without it closed bars or
 * darkness would swallow them. `mirrored` makes the second hand out of the same picture.
 */
const styles = StyleSheet.create({
  seat: {position: 'absolute', top: 0, right: 0, bottom: ABOVE_NAME, left: 0, pointerEvents: 'none'},
  darkness: {
    position: 'absolute',
    inset: 0,
    zIndex: 1000,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: 'rgba(14, 16, 48, 0.8)',
    pointerEvents: 'none',
  },
  clip: {position: 'absolute', inset: 0, borderRadius: 12, overflow: 'hidden', pointerEvents: 'none'},
  fill: {width: '100%', height: '100%'},
  hands: {
    position: 'absolute',
    bottom: '4%',
    width: '100%',
    height: '20%',
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 12,
  },
  hand: {height: '100%', aspectRatio: 1},
  mirrored: {transform: [{scaleX: -1}]},
})
