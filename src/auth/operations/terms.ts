import {stored} from '~/base/storage'
import {PlatformUtils} from '~/platform/checks'

const accepted = stored<boolean>('gdpr-accepted-v2', value => value === true)

/** Whether the terms and the privacy policy have been accepted on this device; the desktop edition's store has asked already. */
export const areTermsAccepted = async () => PlatformUtils.isSteam() || (await accepted.get()) === true
export const storeTermsAccepted = () => accepted.set(true)
