/** Every dialog of the app: each feature tells where its components are. */
import type {ComponentType} from 'react'
import type {ModalData} from '~/base/modals'

export type Load = () => Promise<ComponentType<{modalData?: ModalData<any>}>>
export const dialogs: {readonly [id: string]: Load} = {
}
