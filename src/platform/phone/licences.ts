import type {Licence} from '~/platform/services'

/** `metro.config.cjs` writes them in its place: it knows which packages are in the bundle. */
const BUNDLED_LICENCES = '__BUNDLED_LICENCES__'

export const licences = async (): Promise<readonly Licence[]> => JSON.parse(BUNDLED_LICENCES)
