/*
 * Passes the active background and the autoplay setting from the store to the themed backdrop,
 * forced to its vertical form, so the caller needs no props.
 */
import {useQuery} from '~/base/react'
import {KEY_AUTOPLAY_BACKGROUNDS} from '~/inventory/state/dressing'
import {activeBackground} from '~/inventory/state/outfit'
import {ThemedBackground} from '~/ui/pictures/ThemedBackground'

/** The place behind the avatar that is being dressed. */
export function InventoryThemedBackground() {
  const background = useQuery(activeBackground)
  const autoplay = useQuery(KEY_AUTOPLAY_BACKGROUNDS)
  return <ThemedBackground forceVertical background={background} autoplayBackgrounds={autoplay} />
}
