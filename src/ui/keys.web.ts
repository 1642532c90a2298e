/*
 * Runs a table's action for the pressed key; Ctrl, Alt or Meta combinations and unlisted keys pass
 * through untouched.
 */
import type {KeyboardEvent} from 'react'

export const keys = (table: Readonly<Record<string, () => void>>): {} => ({
  onKeyDown: (event: KeyboardEvent) => {
    if (event.altKey || event.ctrlKey || event.metaKey || !Object.hasOwn(table, event.key)) return
    event.preventDefault()
    event.stopPropagation()
    table[event.key]!()
  },
})
