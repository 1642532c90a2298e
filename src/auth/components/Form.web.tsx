import type {ReactNode} from 'react'

/** Browsers and their password managers look for fields that belong together in a form. */
export const Form = ({children}: {children: ReactNode}) => (
  <form noValidate style={{display: 'contents'}} onSubmit={event => event.preventDefault()}>
    {children}
  </form>
)
