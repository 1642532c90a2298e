/*
 * Passes styles on to the browser unchanged, where the phone variant drops or renames them.
 */
import type {AnyStyle, WebStyle} from '~/ui/sharedProps'

export const webStyle = (style: WebStyle) => style as AnyStyle
export const painted = (image: string) => ({backgroundImage: image}) as AnyStyle
export const gradient = (from: string, to: string) => painted(`linear-gradient(180deg, ${from}, ${to})`)
