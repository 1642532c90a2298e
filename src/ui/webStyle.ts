import type {AnyStyle, WebStyle} from '~/ui/sharedProps'

/** In the browser the style itself; phones draw without it. */
export const webStyle = (_style: WebStyle): AnyStyle => ({})
/** A gradient, written as style sheets do. */
export const painted = (image: string): AnyStyle => ({experimental_backgroundImage: image})
/** From top to bottom. */
export const gradient = (from: string, to: string) => painted(`linear-gradient(180deg, ${from}, ${to})`)
