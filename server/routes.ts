/** Every route of every server: a line each feature. */
import type {WorldRoute} from './world.ts'

export const routes: readonly WorldRoute[] = []
