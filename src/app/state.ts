import {slice} from '~/base/store'

const app = slice('app', {ofDevice: true})
/** True once the splash screen has been shown: the start-up is under way. */
export const KEY_INIT_BEGUN = app.key('init-begun', false)
export const markInitCompleted = app.on('MARK_INIT_COMPLETED', state => ({...state, [KEY_INIT_BEGUN.key]: true}))
