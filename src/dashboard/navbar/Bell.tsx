/*
 * Shows the bell, decides when it is lit, and opens the menu given by `render` below it. Two
 * sources light it: what is already waiting at the first render, and later changes in the `news`
 * queries. While it is lit and its screen is in front it swings, and a press on the bell or on the
 * overlay puts it out.
 */
import {useEffect, useRef, useState, type ReactNode} from 'react'
import {Pressable, StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {sameItems} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useIsInFront} from '~/base/useIsInFront'
import {BarButton} from '~/dashboard/navbar/BarButton'
import {hasNews, hasNewsAtFirst, news} from '~/dashboard/navbar/news'
import {Badge} from '~/ui/indicators/Badge'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {largeNavbarStyles} from '~/ui/layout/largeNavbar'
import {Motion} from '~/ui/animation/Motion'
import type {Mover} from '~/ui/sharedProps'
import {useTheme} from '~/ui/theme'

const RING_INTERVAL_MS = 3000

/** Rings until the menu behind it has been looked at. */
export function Bell({render}: {render: () => ReactNode}) {
  const {look} = useTheme()
  // Mapping makes a new array on every run. Comparing by items lets an equal list count as
  // unchanged, which the identity check below relies on.
  const current = useQuery(state => news.map(query => query(state)), sameItems)
  const [seen, setSeen] = useState(current)
  // `useState` keeps the value of the first render; later ones are ignored, so a lit bell is not
  // put out by the query.
  const [isLit, setIsLit] = useState(useQuery(hasNewsAtFirst))
  const [isOpen, setIsOpen] = useState(false)
  // State is set during render, so React renders again at once; storing `current` first ends the
  // loop. An event title going from undefined to a name lights the bell, going back to undefined
  // does not.
  if (seen !== current) {
    setSeen(current)
    if (hasNews(seen, current)) setIsLit(true)
  }
  const bell = useRef<Mover>(null)
  // The hook stands first so that it runs on every render, whatever `isLit` is.
  const rings = useIsInFront() && isLit
  // Swings at once, then every 3 seconds, each swing lasting 1. The cleanup stops the timer when
  // the bell goes out, leaves the front or unmounts.
  useEffect(() => {
    if (!rings) return
    const ring = () => void bell.current?.play('swing', {duration: 1000})
    ring()
    const timer = setInterval(ring, RING_INTERVAL_MS)
    return () => clearInterval(timer)
  }, [rings])
  const toggle = () => {
    setIsOpen(!isOpen)
    setIsLit(false)
  }
  return (
    <>
      {isOpen && <Pressable aria-hidden tabIndex={-1} onPress={toggle} style={largeNavbarStyles.overlay} />}
      <View style={styles.place}>
        <BarButton label={strings.navbar_news} onPress={toggle} aria-expanded={isOpen}>
          <Motion ref={bell}>
            <ThemedIcon name="bell" size={26} />
            {isLit && <Badge />}
          </Motion>
        </BarButton>
        {isOpen && (
          <Motion name="zoomIn" duration={300} style={[largeNavbarStyles.secondaryButtonsContainer, styles.menu]}>
            <View style={[styles.card, {backgroundColor: look.card}]}>{render()}</View>
          </Motion>
        )}
      </View>
    </>
  )
}
const styles = StyleSheet.create({
  place: {zIndex: 3},
  menu: {top: 66},
  card: {borderRadius: 16, padding: 12},
})
