import {useState} from 'react'
import {StyleSheet, type ViewProps} from 'react-native'
import {useQuery} from '~/base/react'
import {gameHasBegun, isNight} from '~/game/state/queries/status'
import {Motion} from '~/ui/animation/Motion'

/** What is seen at night only, over what is seen by day. It comes and goes slowly; a game that is entered at night has it at once. */
export function Nightfall({style, ...rest}: ViewProps) {
  const now = useQuery(isNight)
  const begun = useQuery(gameHasBegun)
  const [first] = useState(now)
  const [hasChanged, setHasChanged] = useState(false)
  if (now !== first && !hasChanged) setHasChanged(true)
  if (!begun) return null
  return (
    <Motion
      {...rest}
      {...(hasChanged && {name: now ? 'fadeIn' : 'fadeOut'})}
      duration={2500}
      style={[styles.fill, style, !now && !hasChanged && styles.hidden]}
    />
  )
}
const styles = StyleSheet.create({fill: {position: 'absolute', inset: 0, pointerEvents: 'none'}, hidden: {opacity: 0}})
