import {Resvg} from '@resvg/resvg-js'

/**
 * Draws an SVG text as a PNG of the given width in pixels. Our drawings hold no text, and looking
 * for the system's fonts takes longer than the drawing.
 */
export function renderPng(svg: string, width: number, loadSystemFonts = false): Buffer {
  return new Resvg(svg, {fitTo: {mode: 'width', value: Math.round(width)}, font: {loadSystemFonts}}).render().asPng()
}
