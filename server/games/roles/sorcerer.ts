/** Hears the pack, but neither answers nor votes with it. */
import type {Role} from '../engine/role.ts'

export const sorcerer: Role = {id: 'sorcerer', pack: 'listener'}
