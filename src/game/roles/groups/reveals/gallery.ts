import type {Row} from '~/gallery/row'

export const rows: readonly Row[] = []
