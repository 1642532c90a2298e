/** A charm that makes a role, or any role of a team, more likely. */
import {pictureSource} from '~/base/pictures'
import {isPlain, or, record, text} from '~/base/record'
import {strings} from '~/base/texts/strings'
import {Purchasable} from '~/core/records/purchasable'
import type {ImageSource} from '~/platform/services'
import {findRoleById} from '~/roles/records/all'

const teams = new Map([
  ['TEAM_VILLAGER', {name: 'common_team_village', picture: 'icon_team_village_filled'}],
  ['TEAM_WEREWOLF', {name: 'common_team_werewolf', picture: 'icon_team_werewolf_filled'}],
  ['TEAM_KILLER', {name: 'common_team_killer', picture: 'icon_team_killer_filled'}],
  ['TEAM_VOTING', {name: 'common_team_voting', picture: 'icon_team_voting_filled'}],
] as const)
const teamOf = (type: string) => teams.get(type as 'TEAM_VILLAGER')
/** The type of a role's talisman names it as "AURA_SEER". */
const roleOf = (type: string) => findRoleById(type.toLowerCase().replaceAll('_', '-'))

export class Talisman extends record({type: or(text, '')}, Purchasable) {
  /** Nothing for a team or role that this version does not know. */
  static override fromObject<R>(this: new (object?: object) => R, object: unknown): R | undefined {
    if (object instanceof this) return object
    const type = isPlain(object) && text.read(object.type)
    return type && (teamOf(type) || roleOf(type)) ? new this(object as object) : undefined
  }

  get isRoleTeamType() {
    return this.type.startsWith('TEAM_')
  }
  get role() {
    return roleOf(this.type)
  }
  /** In the language of the moment. */
  get name(): string {
    const team = teamOf(this.type)
    return strings.formatString(strings.inventory_talisman_role, team ? strings[team.name] : this.role?.name)
  }
  get imageSource(): ImageSource | undefined {
    const team = teamOf(this.type)
    return team ? pictureSource(team.picture) : this.role?.pngIconFilledSource
  }
}
