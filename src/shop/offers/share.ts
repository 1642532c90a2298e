/*
 * Captures the given view as an image and opens the platform's share sheet with it, an offer text,
 * the end date and a title; without an image nothing is shared.
 */
import type {Operation} from '~/base/store'
import {dateAndTimeText, paragraphs} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {captureViewRef} from '~/core/operations/captureViewRef'
import {PlatformServices} from '~/platform/current'
import type {Offer} from '~/shop/offers/kind'

/** Hands the picture of an outfit's offer to the phone's share sheet. */
export const shareOutfitOffer =
  ({itemSets, expireDate}: Offer, pictureView: unknown): Operation<Promise<void>> =>
  async dispatch => {
    const url = await dispatch(captureViewRef(pictureView))
    if (!url) return
    const {formatString} = strings
    const contents = formatString(strings.avatar_item_sets_offer_text_2, itemSets?.[0]?.avatarItemIds?.length ?? 0)
    // An offer without an end date leaves this empty, so the message is the contents alone.
    const end = expireDate && formatString(strings.share_outfit_offer_info, dateAndTimeText(expireDate))
    const title = formatString(strings.share_outfit_offer_title, 'Brindlemoor')
    try {
      await PlatformServices.shareSheet.open({title, message: paragraphs(contents, end), url})
    } catch (error) {
      // Dismissing the sheet arrives here as an error with this message and is no failure to
      // report.
      if (error instanceof Error && error.message !== 'User did not share')
        PlatformServices.crashReporting.report(error)
    }
  }
