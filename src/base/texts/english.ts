/** The English table: a file for each feature. A text of several lines is a list. */
import {common} from '~/base/texts/en/common'
import {roles} from '~/base/texts/en/roles'

type Lines = string | readonly string[]
const joined = <T extends {readonly [key: string]: Lines}>(table: T) =>
  Object.fromEntries(Object.entries(table).map(([key, text]) => [key, typeof text === 'string' ? text : text.join('\n')])) as {readonly [K in keyof T]: string}

export const english = {
  ...joined(common),
  ...joined(roles),
}
