/** What home wants to ask the player, and what it reminds them of. */
import type {FrameData, ModalId} from '~/base/modals'
import {select, set, slice, update, type Query} from '~/base/store'
import {avatarItemsById} from '~/core/state/catalogue'
import {ownPlayerAvatar} from '~/core/state/ownPlayer'
import {ownInventory} from '~/inventory/state/inventory'
import type {FeedbackItem} from '~/core/records/feedbackItem'
import {KEY_DAILY_REWARDS} from '~/dailyrewards/state'
import type {Permission} from '~/platform/services'

export interface Question extends FrameData {
  readonly id: string
  readonly modalId?: ModalId<any>
}

const dashboard = slice('dashboard')
const NONE: readonly Question[] = []
/** The first one is the next to be shown; it leaves when it has been answered. */
export const KEY_QUESTIONS = dashboard.key('questions', NONE)
/** The whole load has run once for this account. */
export const KEY_LOADED_ONCE = dashboard.key('loaded-once', false)

/** What the first load brings has arrived, or has taken too long: home fills its places at once. */
export const KEY_SETTLED = dashboard.key('settled', false)

/** The same question is not asked twice; its newer words count. */
export const questionAsked = dashboard.on<{question: Question}>('QUESTION_ASKED', (state, {question}) =>
  update(state, KEY_QUESTIONS, all =>
    all.some(({id}) => id === question.id)
      ? all.map(other => (other.id === question.id ? question : other))
      : [...all, question],
  ),
)
export const questionAnswered = dashboard.on<{id: string}>('QUESTION_ANSWERED', (state, {id}) =>
  update(state, KEY_QUESTIONS, all => all.filter(other => other.id !== id)),
)
export const homeSettled = dashboard.on('DASHBOARD_SETTLED', state => set(state, KEY_SETTLED, true))
export const loadedOnce = dashboard.on('DASHBOARD_LOADED_ONCE', state => set(state, KEY_LOADED_ONCE, true))

/** What home needs before it can show the player's figure and purse. */
export const hasBelongings: Query<boolean> = state =>
  !!ownInventory(state) && !!avatarItemsById(state) && !!ownPlayerAvatar(state)

export const KEY_LACKS_EMAIL = dashboard.key('lacks-email', false)
export const KEY_LACKS_VERIFICATION = dashboard.key('lacks-verification', false)
export const KEY_LACKS_PROVIDER = dashboard.key('lacks-provider', false)
export const accountLacksSet = dashboard.sets('SET_ACCOUNT_LACKS', {
  email: KEY_LACKS_EMAIL,
  verification: KEY_LACKS_VERIFICATION,
  provider: KEY_LACKS_PROVIDER,
})
export const emailReminderIgnored = dashboard.on('EMAIL_REMINDER_IGNORED', state => set(state, KEY_LACKS_EMAIL, false))

export const KEY_REMINDS_OF_NOTIFICATIONS = dashboard.key('reminds-of-notifications', false)
/** Known on phones only. */
export const KEY_NOTIFICATION_PERMISSION = dashboard.key<Permission>('notification-permission')
export const notificationReminderSet = dashboard.sets('SET_NOTIFICATION_REMINDER', {
  isWanted: KEY_REMINDS_OF_NOTIFICATIONS,
})
export const notificationPermissionSet = dashboard.sets('SET_NOTIFICATION_PERMISSION', {
  permission: KEY_NOTIFICATION_PERMISSION,
})

/** Ideas to vote for. */
export const KEY_FEEDBACK = dashboard.key<readonly FeedbackItem[]>('feedback')
export const feedbackVotingSet = dashboard.sets('SET_FEEDBACK_VOTING', {items: KEY_FEEDBACK})

export const offeredVeteranBadge = select([KEY_DAILY_REWARDS, avatarItemsById], (rewards, items) =>
  rewards?.veteranBadgeAvatarItemId ? items?.get(rewards.veteranBadgeAvatarItemId) : undefined,
)
