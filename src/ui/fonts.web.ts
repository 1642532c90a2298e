/*
 * Loads weights 600 and 800, with System as fallback family.
 */
import '@fontsource/nunito/600.css'
import '@fontsource/nunito/800.css'

export const FONT = 'Nunito, System'
