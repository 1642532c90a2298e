/** What can be played now, as the game servers tell it. */
import {any, flag, from, isPlain, list, number, one, or, record, text, time, type PlainObject} from '~/base/record'
import {AppVersion} from '~/core/records/appVersion'
import type {ById} from '~/core/records/byId'
import type {RoleIcon} from '~/inventory/records/roleIcon'
import {CustomRandomRole} from '~/play/records/customRandomRole'
import type {Role} from '~/roles/records/role'
import {RoleRotationRole} from '~/roles/records/roleRotation'

type CustomRandomRoles = Readonly<Record<string, CustomRandomRole>>
const plainItems = (value: unknown): PlainObject[] => (Array.isArray(value) ? value.filter(isPlain) : [])

/** One setup of roles: a list of places, each with the alternatives for it. */
export interface RoleRotationForGameMode {
  /** How likely a game uses this setup; below 1 where there are several. */
  readonly probability: number | undefined
  readonly roles: readonly (readonly RoleRotationRole[])[]
}
export const RoleRotationForGameMode = {
  fromObject(
    {probability, roleRotation}: PlainObject,
    customRandomRoles: CustomRandomRoles = {},
  ): RoleRotationForGameMode {
    const places = isPlain(roleRotation) && Array.isArray(roleRotation.roles) ? roleRotation.roles : []
    return {
      probability: number.read(probability),
      roles: places.map(place => plainItems(place).map(role => RoleRotationRole.fromObject(role, customRandomRoles))),
    }
  },
}

export class ActiveGameMode extends record({
  id: text,
  /** One game mode id for each language. */
  languageGameModes: or(list(text), []),
  /** Nobody is offered a running game of a mode without one. */
  minWinRequirement: number,
  minReputationRequirement: number,
  bannerImageBaseName: text,
  fontAwesomeIcon: text,
  heroEnabled: flag,
  roleRotations: from('roleRotation', any<readonly RoleRotationForGameMode[]>()),
  endTime: time,
  requiredAppVersions: list(one(AppVersion)),
  /** In the player's language; they come later than the rest. */
  gameModeName: text,
  description1: text,
  description2: text,
}) {
  /** Whether others' seats can be taken over in it, with so many games won. */
  canHeroJoin(wins: number) {
    return this.heroEnabled && this.minWinRequirement !== undefined && this.minWinRequirement < wins
  }
  /** Every role that can be in a game of this mode, once. */
  allRoles(): Role[] {
    const entries = (this.roleRotations ?? []).flatMap(rotation => rotation.roles.flat())
    return [...new Set(entries.flatMap(({role, roles}) => role ?? roles ?? []).filter(role => role !== undefined))]
  }
}

export class ActiveGameModes extends record({
  activeGameModes: or(any<Readonly<Record<string, ActiveGameMode>>>(), {}),
  asianServersActive: flag,
  activeAssassinsConventionLanguages: or(list(text), []),
  customRandomRoles: or(any<CustomRandomRoles>(), {}),
}) {
  /** Nothing for an answer that names no game modes. The icons are those of the item catalogue. */
  static override fromObject<R>(
    this: new (object?: object) => R,
    answer: unknown,
    roleIconsById: ById<RoleIcon> = new Map(),
  ): R | undefined {
    if (!isPlain(answer) || !isPlain(answer.activeGameModes)) return undefined
    const customRandomRoles = Object.fromEntries(
      plainItems(answer.customRandomRoles)
        .map(role => CustomRandomRole.customRandomFromObject(role, roleIconsById)!)
        .map(role => [role.id, role]),
    )
    const activeGameModes = Object.fromEntries(
      Object.entries(answer.activeGameModes)
        .filter(([, mode]) => isPlain(mode))
        .map(([id, mode]) => {
          const {roleRotation, ...rest} = mode as PlainObject
          return [
            id,
            new ActiveGameMode({
              ...rest,
              roleRotations:
                roleRotation &&
                plainItems(roleRotation).map(rotation =>
                  RoleRotationForGameMode.fromObject(rotation, customRandomRoles),
                ),
            }),
          ]
        }),
    )
    return new this({...answer, activeGameModes, customRandomRoles})
  }
}
