/*
 * Exports a table with no entries, so a lookup in it finds nothing.
 */
import type {Table} from '~/base/texts/strings'

export const friends: Table = {}
