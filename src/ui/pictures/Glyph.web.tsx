/*
 * Draws a glyph as a single svg element that does not shrink in a flex row and is hidden from
 * screen readers.
 */
import {element} from '~/ui/element.web'
import type {GlyphProps} from '~/ui/sharedProps'

export const Glyph = ({glyph: [width, height, path], size, color, style}: GlyphProps) =>
  element('svg', {
    viewBox: `0 0 ${width} ${height}`,
    width: size,
    height: size,
    fill: color,
    'aria-hidden': true,
    style: [{flexShrink: 0, position: 'relative'}, style],
    children: <path d={path} />,
  })
