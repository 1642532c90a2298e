import type {ReactNode} from 'react'

/** Phones know by themselves which fields belong together. */
export const Form = ({children}: {children: ReactNode}) => children
