/** The app's typeface. Phones carry it with the app; the browser's twin fetches the two weights it is drawn in. */
export const FONT = 'Nunito'
