import {useEffect, useRef} from 'react'
import type {LayoutChangeEvent, LayoutRectangle, ScrollView} from 'react-native'
import {scrollRowTo} from '~/ui/layout/direction'

const LEAD = 80

/** Keeps the chosen item of a scrolling row in view. Every item reports its place, since choosing one changes no layout. */
export function useScrollToChosen(chosen: string | undefined) {
  const rowRef = useRef<ScrollView>(null)
  const places = useRef(new Map<string | undefined, LayoutRectangle>())
  useEffect(() => {
    const place = places.current.get(chosen)
    if (place) scrollRowTo(rowRef.current, place, LEAD)
  }, [chosen])

  function onItemLayout(key: string, {nativeEvent: {layout}}: LayoutChangeEvent) {
    places.current.set(key, layout)
    if (key === chosen) scrollRowTo(rowRef.current, layout, LEAD)
  }
  return {rowRef, onItemLayout}
}
