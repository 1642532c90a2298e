import {modalId} from '~/base/modals'

/** Setting up two-step sign-in; with codes it only shows them. */
export const MODAL_2FA_ENABLE = modalId<{backupCodes?: readonly string[]; areFirstCodes?: boolean}>('MODAL_2FA_ENABLE')
/** Answers exactly once, however it closes: the operation that asked is waiting. */
export const MODAL_GET_2FA_CODE = modalId<{onInputFinished: (code: string | undefined) => void}>('MODAL_GET_2FA_CODE')
