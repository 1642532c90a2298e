/*
 * Keeps the support PIN in a store slice: KEY_SUPPORT_PIN reads it, supportPinSet replaces it.
 */
import {slice} from '~/base/store'
import type {SupportPin} from '~/support/records/supportPin'

const pins = slice('support-pin')
export const KEY_SUPPORT_PIN = pins.key<SupportPin>('support-pin')

export const supportPinSet = pins.sets('SET_SUPPORT_PIN', {supportPin: KEY_SUPPORT_PIN})
