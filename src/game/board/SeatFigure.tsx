/** Who sits there: the figure, or the gravestone that has taken its place. */
import type {Ref} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ImageInfo} from '~/core/records/imageInfo'
import {defaultGraveStone} from '~/core/state/catalogue'
import type {Player} from '~/core/records/player'
import {playerConnectionStatus} from '~/core/records/playerConnectionStatus'
import type {SeatLife} from '~/game/board/useSeatLife'
import {useSeatSize} from '~/game/board/seatSize'
import {useSeatFilter} from '~/game/board/useSeatFilter'
import {seats} from '~/game/board/seats'
import {lives} from '~/game/state/rules'
import {AvatarImageAnimated, Gravestone} from '~/inventory/components/AvatarImage'
import {Avatar} from '~/inventory/records/avatar'
import {isWeb} from '~/platform/checks'
import {Team} from '~/roles/records/team'
import {setting} from '~/settings/state'
import {Motion} from '~/ui/animation/Motion'
import {ThemedText} from '~/ui/Text'
import type {Mover} from '~/ui/sharedProps'

/** Drawn as the traveller: a taken seat must not look empty while its outfit loads. */
const UNKNOWN_LOOK = new Avatar()
/** Ships with the app. */
const HEADSTONE = new ImageInfo({fileName: 'gravestone_headstone_small.png', width: 100, height: 112}, 'avatarItems')
/** The flash comes first, then the stone drops, and the figure sinks behind it. */
const DROP = {
  dying: {name: 'fadeInDownBig', delay: 400, duration: 1300},
  reviving: {name: 'fadeOutUp', delay: 3000, duration: 300},
  takenOver: {name: 'fadeOut', delay: 1500, duration: 1},
} as const
const MOVE = {
  dying: {name: 'fadeOutDown', delay: 900, duration: 900},
  reviving: {name: 'fadeInUp', delay: 3000, duration: 800},
  takenOver: {name: 'fadeIn', delay: 1500, duration: 1},
} as const

/** Of a seat's height; its name takes the rest. */
const FIGURE_HEIGHT = 0.82
/** A figure as wide as its seat needs this much of that width above the name, or its face is cut off. */
const FACE = 0.86
/** How much of the width a figure may take, so that low seats still show faces. */
function useFigureWidth() {
  const {width, height} = useSeatSize()
  return Math.min(1, (FIGURE_HEIGHT * height) / (FACE * width))
}

interface SeatFigureProps {
  readonly index: number
  readonly player: Player
  readonly life: SeatLife
  readonly ref: Ref<Mover>
}
export function SeatFigure({index, player, life: {passage, leaver}, ref}: SeatFigureProps) {
  const avatar = useQuery(seats[index]!.playerAvatar)
  const fadesIn = useQuery(setting('fadeInAvatars'))
  const scale = useQuery(setting('webAvatarScale')) ?? 0.8
  const filter = useSeatFilter()
  const isAlive = lives(player)
  const isOffline = player.connectionStatus === playerConnectionStatus.DISCONNECTED
  const figureWidth = useFigureWidth()
  const size = isWeb() ? 64 + 45 * scale : 100
  const hasFigure = isAlive || passage === 'dying'
  const hasStone = !isAlive || (passage && passage !== 'dying')
  return (
    <View style={styles.place}>
      {hasStone && (
        <Motion key="stone" {...(passage && DROP[passage])} style={styles.layer}>
          <SeatStone index={index} leaver={leaver} />
        </Motion>
      )}
      {hasFigure && (
        <Motion key="figure" {...(passage && MOVE[passage])} style={styles.layer}>
          <Motion ref={ref} style={styles.layer}>
            <AvatarImageAnimated
              key={player.id}
              avatar={avatar ?? UNKNOWN_LOOK}
              width={`${size * figureWidth}%`}
              height={`${size}%`}
              isLarge={false}
              asOutline={isOffline && isAlive}
              imageFilterForPlayer={filter}
              {...(fadesIn && {animation: 1, time: 300})}
            />
          </Motion>
        </Motion>
      )}
      {isOffline && !isAlive && (
        <ThemedText variant="caption" style={styles.off}>
          {strings.game_seat_off}
        </ThemedText>
      )}
      {passage && passage !== 'takenOver' && <Flash index={index} isLong={passage === 'reviving'} />}
    </View>
  )
}

function SeatStone({index, leaver}: {readonly index: number; readonly leaver: SeatLife['leaver']}) {
  const own = useQuery(seats[index]!.playerAvatar)
  const showsOwn = useQuery(setting('cosmeticsShowGravestones'))
  const usual = useQuery(defaultGraveStone)?.avatarSmallImage
  const figureWidth = useFigureWidth()
  const chosen = leaver?.gravestone ?? own?.gravestone
  return (
    <Gravestone
      gravestone={(showsOwn ? (chosen ?? usual) : (usual ?? chosen)) ?? HEADSTONE}
      width={`${100 * figureWidth}%`}
      height="100%"
      isLarge={false}
    />
  )
}

/** Dark for a known werewolf. */
function Flash({index, isLong}: {readonly index: number; readonly isLong: boolean}) {
  const isWolf = useQuery(seats[index]!.playerRole)?.team === Team.WEREWOLF
  return (
    <Motion
      name="flash"
      duration={isLong ? 2600 : 1000}
      style={[styles.layer, {backgroundColor: isWolf ? '#000000dd' : '#ffffffdd'}]}
    />
  )
}

const styles = StyleSheet.create({
  place: {position: 'absolute', top: 0, right: 0, bottom: '18%', left: 0, overflow: 'hidden', pointerEvents: 'none'},
  layer: {position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'flex-end'},
  off: {position: 'absolute', top: 4, alignSelf: 'center', color: 'white', opacity: 0.8},
})
