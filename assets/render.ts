import { Resvg } from '@resvg/resvg-js'

/** Draws an SVG text as a PNG of the given width in pixels. */
export function renderPng(svg: string, width: number): Buffer {
  return new Resvg(svg, { fitTo: { mode: 'width', value: Math.round(width) } }).render().asPng()
}
