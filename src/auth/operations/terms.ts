import {stored} from '~/base/storage'
import {PlatformUtils} from '~/platform/checks'

const accepted = stored<boolean>('gdpr-accepted-v2', value => value === true)

/** Whether the terms and the privacy policy have been accepted on this device; the desktop edition's store has asked already. */
export const GDPRAcceptedStorage = {
  setAcceptedV2: () => accepted.set(true),
  getAcceptedV2: async () => PlatformUtils.isSteam() || (await accepted.get()) === true,
}
