import {Fragment, useState, type ComponentType, type ReactNode} from 'react'

let registeredTheme: ComponentType<{readonly children: ReactNode}> = Fragment

/** The game darkens dialogs at night. It registers its theme, so that its state stays out of the first scripts. */
export function registerDialogTheme(theme: typeof registeredTheme) {
  registeredTheme = theme
}

/** An open dialog keeps the provider that it was mounted with: another one would reset its state. */
export function DialogTheme({children}: {readonly children: ReactNode}) {
  const [Theme] = useState(() => registeredTheme)
  return <Theme>{children}</Theme>
}
