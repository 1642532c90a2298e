/*
 * Opens a letter in the device's mail program, or else copies the address and shows it in an
 * alert.
 */
import {showAlert} from '~/base/modals'
import type {Dispatch} from '~/base/store'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {device} from '~/platform/current'

export const MailtoUtils = {
  /** A device without a mail program gets the address to write to. */
  async openMailto(
    address: string,
    dispatch: Dispatch,
    {subject, body}: {readonly subject?: string; readonly body?: string} = {},
  ) {
    // Encoding keeps an & in a text from starting a new field: 'A & B' becomes A%20%26%20B. An
    // empty text stays, undefined goes.
    const query = Object.entries({subject, body})
      .filter(([, text]) => text !== undefined)
      .map(([name, text]) => `${name}=${encodeURIComponent(text!)}`)
      .join('&')
    if (await device.open(`mailto:${address}${query && `?${query}`}`)) return
    dispatch(
      showAlert({
        msg: (await device.copy(address)) ? labelled(strings.share_avatar_copied, address) : address,
      }),
    )
  },
}
