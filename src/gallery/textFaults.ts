import {textOf} from '~/base/texts/strings'

const UNFILLED = /\bundefined\b|\bNaN\b|\[object Object\]|\{\d+[|}]|Invalid Date/
const SNAKE_CASE = /\b[a-z][a-z0-9]*(?:_[a-z0-9]+)+\b/g

/** Whether a text shows what only a program should see. A key without a text is told from a username by its length. */
export const hasTextFault = (text: string) =>
  UNFILLED.test(text) ||
  (text.match(SNAKE_CASE) ?? []).some(word => textOf(word) !== undefined || word.split('_').length > 2)
