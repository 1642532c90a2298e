import type {Table} from '~/base/texts/strings'

export const texts: Table = {}
