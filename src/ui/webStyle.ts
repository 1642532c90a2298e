import type {AnyStyle, WebStyle} from '~/ui/twins'

/** In the browser the style itself; phones draw without it. */
export const webStyle = (_style: WebStyle): AnyStyle => ({})
/** From top to bottom. */
export const gradient = (from: string, to: string): AnyStyle => ({experimental_backgroundImage: `linear-gradient(180deg, ${from}, ${to})`})
