import {oneOf} from '~/base/record'

/**
 * How far an own chat line has come that is only on this device. `sent`: the server has taken it, and will name it in the
 * chat. `unanswered`: nobody has said what has become of it.
 */
export const delivery = oneOf(['sending', 'sent', 'unanswered', 'failed'])
export type Delivery = NonNullable<ReturnType<typeof delivery.read>>
export const isUnsent = (state: Delivery | undefined) => state === 'unanswered' || state === 'failed'
