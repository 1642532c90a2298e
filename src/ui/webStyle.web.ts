import type {AnyStyle, WebStyle} from '~/ui/twins'

export const webStyle = (style: WebStyle) => style as AnyStyle
export const gradient = (from: string, to: string) => ({backgroundImage: `linear-gradient(180deg, ${from}, ${to})`}) as AnyStyle
