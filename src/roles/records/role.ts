/** One role: there is exactly one record per role of the catalogue, so roles are compared by identity. */
import {pictureSourceNamed} from '~/base/pictures'
import {strings, textOf, type TextKey} from '~/base/texts/strings'
import {isWeb} from '~/platform/checks'
import type {ImageSource} from '~/platform/services'
import type {AuraId, TeamId} from '~/roles/records/team'

interface RoleValues {
  /** As the servers write it: "aura-seer". */
  readonly id: string
  readonly team: TeamId
  readonly aura?: AuraId
  /** The name of the line drawing that is traced when the role is revealed. */
  readonly svg?: string
  readonly nameKey?: string
  readonly descriptionKey?: string
  /** Stands in place of the text of `nameKey`. */
  readonly name?: string
  readonly event?: string
  readonly pngIconFilled?: string
  readonly pngIconFilledSmall?: string
  readonly pngIconFilledSource?: ImageSource
  readonly pngIconFilledSmallSource?: ImageSource
}

export class Role {
  readonly id: string
  readonly svg: string | undefined
  readonly nameKey: string
  readonly pngIconFilled: string
  /** The servers may move a role to another side, or into a seasonal event. */
  team: TeamId
  aura: AuraId | undefined
  event: string | undefined
  descriptionKey: string
  private readonly smallIcon: string
  private fixedName: string | undefined
  private fixedDescription: string | undefined
  private source: ImageSource | undefined
  private smallSource: ImageSource | undefined

  constructor(values: RoleValues) {
    this.id = values.id
    this.svg = values.svg
    this.nameKey = values.nameKey ?? ''
    this.descriptionKey = values.descriptionKey ?? ''
    this.team = values.team
    this.aura = values.aura
    this.event = values.event
    this.fixedName = values.name
    this.pngIconFilled = values.pngIconFilled ?? ''
    this.smallIcon = values.pngIconFilledSmall ?? this.pngIconFilled
    this.source = values.pngIconFilledSource
    this.smallSource = values.pngIconFilledSmallSource
  }

  static fromObject(values: RoleValues) {
    return new Role({...values})
  }

  get pngIconFilledSource(): ImageSource {
    return (this.source ??= pictureSourceNamed(this.pngIconFilled))
  }
  get pngIconFilledSmallSource(): ImageSource {
    return (this.smallSource ??= isWeb() ? this.pngIconFilledSource : pictureSourceNamed(this.smallIcon))
  }

  get name(): string {
    return this.fixedName ?? textOf(this.nameKey) ?? this.id
  }
  set name(name: string | undefined) {
    this.fixedName = name
  }
  /** Whatever the language of the app: shown beside the name where the two differ. */
  get nameEn(): string {
    return strings.getString(this.nameKey as TextKey, 'en') ?? this.name
  }
  /** The English name then stands beside the own one, since players talk about roles in both. */
  get isTranslated(): boolean {
    return this.name.toLowerCase() !== this.nameEn.toLowerCase()
  }
  get description(): string | undefined {
    return this.fixedDescription ?? textOf(this.descriptionKey)
  }
  set description(description: string | undefined) {
    this.fixedDescription = description
  }
}
