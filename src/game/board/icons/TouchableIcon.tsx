import {createContext, useContext, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {labelled} from '~/base/texts/formats'
import {useQuery} from '~/base/react'
import {useIsNews} from '~/game/screen/layers'
import {gameGridHints} from '~/intros/state'
import type {ImageSource} from '~/platform/services'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'
import type {PictureName} from '~assets/out/pictures'

/** The numbered name of whoever sits there: heard one by one, the icons of the seats could be anybody's. */
export const SeatOwner = createContext<string | undefined>(undefined)

interface TouchableIconProps {
  readonly name?: PictureName
  readonly source?: ImageSource | undefined
  /** Drawn in place of a picture. */
  readonly children?: ReactNode
  /** What it is, for those who hear the board. */
  readonly label?: string | undefined
  readonly onPress?: (() => unknown) | undefined
  /** The tap only explains: once the player has switched this hint off, a tap on the icon is a tap on the seat. */
  readonly hint?: string | undefined
}
/** A square in one of a seat's two columns of icons. It pops in when something happens, and is simply there when the game is opened. */
export function TouchableIcon({name, source, children, label: ownLabel, onPress, hint}: TouchableIconProps) {
  const owner = useContext(SeatOwner)
  const label = owner && ownLabel && !ownLabel.includes(owner) ? labelled(owner, ownLabel) : ownLabel
  const isWanted = useQuery(state => hint === undefined || gameGridHints(state).includes(hint))
  const isNews = useIsNews()
  const picture = children ?? (
    <Picture
      {...(name ? {name} : source && {source})}
      {...(label !== undefined && {alt: label})}
      style={styles.picture}
    />
  )
  const icon = (
    <Motion {...(isNews && popIn)} style={styles.picture}>
      {picture}
    </Motion>
  )
  return onPress && isWanted ? (
    <Touchable hitSlop={8} style={styles.icon} onPress={onPress} accessibilityLabel={label}>
      {icon}
    </Touchable>
  ) : (
    <View style={[styles.icon, styles.quiet]}>{icon}</View>
  )
}
const popIn = {name: 'swell', duration: 2500} as const

const styles = StyleSheet.create({
  // In a full column they get smaller and stay apart.
  icon: {width: '100%', aspectRatio: 1, flexShrink: 1, minHeight: 0, marginTop: 2},
  quiet: {pointerEvents: 'none'},
  picture: {width: '100%', height: '100%'},
})
