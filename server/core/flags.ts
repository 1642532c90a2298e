/** The feature flags: the newest form of every feature, unless `POST /world/flags` says otherwise. */
import {perWorld} from '../world.ts'
import {defaultFlags} from './defaultFlags.ts'

export const featureFlags = perWorld(defaultFlags)
