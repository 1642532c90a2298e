/** Before anything of the app is loaded. */
import './watchFields.js'
import {afterAll} from 'vitest'
import {notes, writeNotes} from './noteFields.ts'

declare const seenFields: ReadonlyMap<string, boolean>
if (notes) afterAll(() => writeNotes(seenFields))
