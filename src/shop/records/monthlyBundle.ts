import {number, or, record, time} from '~/base/record'

/** The monthly bundle gives one role card on each of so many days. */
export const MONTHLY_BUNDLE_DAYS = 30

export class RoleCardsMonthlyBundlePlayerProgress extends record({currentDay: or(number, 0), nextClaimTime: time}) {}
