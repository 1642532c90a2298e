/** Every item that the game knows. Thousands of them: an item becomes a record when somebody asks for it. */
import {timeout} from '~/base/loads'
import type {Makes} from '~/base/record'
import type {ById} from '~/core/records/byId'
import {
  countItems,
  mergeCatalogues,
  readKind,
  type CompactCatalogue,
  type ItemKind,
} from '~/core/records/compactCatalogue'
import {Emoji} from '~/core/records/emoji'
import {ProfileIcon, ProfileIconBorder} from '~/core/records/profileIcons'
import {RosePackage, RoseSkin} from '~/core/records/roses'
import {Background, LoadingScreen} from '~/core/records/scenery'
import {Talisman} from '~/core/records/talisman'
import {AvatarItem, BodyPaint} from '~/inventory/records/avatarItem'
import {RoleIcon} from '~/inventory/records/roleIcon'
import {XpBooster} from '~/shop/records/xpBooster'

const RECORDS_PER_TASK = 400

/** The items of one kind. The same id always gives the same record, so that records can be compared. */
export class ItemsById<T> implements ById<T> {
  private readonly made = new Map<string, T | undefined>()
  private source: ReturnType<typeof readKind> | undefined
  private list: readonly T[] | undefined

  constructor(
    private readonly open: () => ReturnType<typeof readKind>,
    private readonly type: Makes<T>,
  ) {}

  get(id: string): T | undefined {
    if (this.made.has(id)) return this.made.get(id)
    const {rows, read} = (this.source ??= this.open())
    const row = rows.get(id)
    const item = row && (this.type.fromObject(read(row)) as T | undefined)
    this.made.set(id, item)
    return item
  }
  /** Makes the records a few hundred at a time, so that `all` does not block the page afterwards. */
  async prepare() {
    this.source ??= this.open()
    let count = 0
    for (const id of this.source.rows.keys()) {
      if (this.made.has(id)) continue
      this.get(id)
      if (++count % RECORDS_PER_TASK === 0) await timeout(0)
    }
  }
  /** Makes every record of the kind, once: for lists that show all of them. */
  get all(): readonly T[] {
    this.source ??= this.open()
    return (this.list ??= [...this.source.rows.keys()].map(id => this.get(id)).filter(item => item !== undefined))
  }
}

function fromMinimizedObject(compact: CompactCatalogue) {
  const items = <T>(kind: ItemKind, type: Makes<T>) => new ItemsById<T>(() => readKind(compact, kind), type)
  return {
    avatarItems: items('avatarItems', AvatarItem),
    bodyPaints: items('bodyPaints', BodyPaint),
    backgrounds: items('backgrounds', Background),
    loadingScreens: items('loadingScreens', LoadingScreen),
    emojis: items('emojis', Emoji),
    profileIcons: items('profileIcons', ProfileIcon),
    profileIconBorders: items('profileIconBorders', ProfileIconBorder),
    roleIcons: items('roleIcons', RoleIcon),
    talismans: items('talismans', Talisman),
    rosePackages: items('rosePackages', RosePackage),
    roseSkins: items('roseSkins', RoseSkin),
    xpBoosters: items('xpBoosters', XpBooster),
    /** Told to the server, which sends everything again when it knows another number. */
    totalItemsCount: countItems(compact),
  }
}
export type PurchasableItems = ReturnType<typeof fromMinimizedObject>
export const PurchasableItems = {fromMinimizedObject, mergeMinimizedObjects: mergeCatalogues}
