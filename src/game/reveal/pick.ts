import type {Role} from '~/roles/records/role'

interface Offer {
  readonly role: Role
  readonly advancedRoles: readonly Role[]
  readonly selectedRole: Role | undefined
}

/** The role that a key chooses: up and down change between the dealt role and the advanced ones, left and right among these. */
export function roleForKey(key: string, {role, advancedRoles, selectedRole}: Offer): Role | undefined {
  const at = selectedRole ? advancedRoles.indexOf(selectedRole) : -1
  const count = advancedRoles.length
  switch (key) {
    case 'ArrowUp':
    case 'w':
      return selectedRole === role ? undefined : role
    case 'ArrowDown':
    case 's':
      return at < 0 ? advancedRoles[0] : undefined
    case 'ArrowRight':
    case 'd':
      return at >= 0 && count > 1 ? advancedRoles[(at + 1) % count] : undefined
    case 'ArrowLeft':
    case 'a':
      return at >= 0 && count > 1 ? advancedRoles[(at + count - 1) % count] : undefined
    default:
      return undefined
  }
}
