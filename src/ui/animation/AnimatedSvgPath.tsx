/*
 * Loads a table of named path strings once on mount, looks one up by the upper-cased `svgData` and
 * hands it to `Traced`. While the table is not there, when loading fails for good or when the name
 * has no entry, an empty view of the same size keeps the layout from jumping.
 */
import {useEffect, useState} from 'react'
import {View, type DimensionValue} from 'react-native'
import {retryWithExponentialBackoff} from '~/base/loads'
import {useTheme} from '~/ui/theme'
import {Traced} from '~/ui/animation/Traced'

/** A role's line drawing, traced before the player's eyes. `svgData` is the drawing's name. */
export function AnimatedSvgPath({
  svgData,
  width,
  height,
  color,
}: {
  svgData: string
  width: DimensionValue
  height: DimensionValue
  color?: string
}) {
  const {look} = useTheme()
  const [drawings, setDrawings] = useState<Readonly<Record<string, string>>>()
  useEffect(() => {
    // The load can settle after the component is gone; the cleanup clears this flag so that the
    // late result is dropped.
    let shown = true
    retryWithExponentialBackoff(() => import('~assets/out/role-drawings.json'), 4, 2000).then(
      file => {
        if (shown) setDrawings(file.default)
      },
      () => {},
    )
    return () => {
      shown = false
    }
  }, [])
  const path = drawings?.[svgData.toUpperCase()]
  return path ? (
    <Traced path={path} width={width} height={height} color={color ?? look.accent} />
  ) : (
    <View style={{width, height}} />
  )
}
