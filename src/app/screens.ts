/** Every screen of the app: each feature tells where its components are. */
import type {ComponentType} from 'react'

export type Load = () => Promise<ComponentType<any>>
export const screens: {readonly [id: string]: Load} = {
}
