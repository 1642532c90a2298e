/*
 * Draws the same shapes as svg elements for the web, where Glyph builds its own svg.
 */
import {element} from '~/ui/element.web'
import type {DrawingProps, GlyphProps} from '~/ui/twins'

export const Drawing = ({width, height, paths, fit, style}: DrawingProps) => element('svg', {
  viewBox: `0 0 ${width} ${height}`, preserveAspectRatio: fit, 'aria-hidden': true, focusable: false, style: [{flexShrink: 0}, style],
  children: paths.map((path, index) => <path key={index} {...path} />),
})
/**
 * The fill sits on the svg, and the path inherits it because it sets none itself.
 */
export const Glyph = ({glyph: [width, height, path], size, color, style}: GlyphProps) => element('svg', {
  viewBox: `0 0 ${width} ${height}`, width: size, height: size, fill: color, 'aria-hidden': true, focusable: false,
  style: [{flexShrink: 0}, style], children: <path d={path} />,
})
