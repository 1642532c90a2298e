/** What the player has chosen on this device. */
import {flag, or, record, text} from '~/base/record'
import type {FriendsSortType} from '~/friends/records/friendsSortTypes'
import type {Field} from '~/base/record'

export class Settings extends record({
  appLanguage: text, vibrateOnHeroGameFound: or(flag, true), showIntros: or(flag, true), showRoleHints: or(flag, true),
  friendsSortType: text as Field<FriendsSortType>,
}) {}
