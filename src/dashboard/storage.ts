import {stored} from '~/base/storage'

/** Only accounts without an address are reminded, so the address that ends this key is always empty. */
export const emailAddIgnored = stored<boolean>('email-add-ignored-')
export const notificationReminderIgnored = stored<boolean>('notification-missing-permissions-ignored-3')
