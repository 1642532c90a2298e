import type {ReactNode} from 'react'

/** A page needs nothing around its screens. */
export const Frame = ({children}: {children: ReactNode}) => children
