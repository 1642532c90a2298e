/** A player's role cards. The rules for changing them are in `upgrades.ts` and `grants.ts`. */
import {ItemRarity} from '~/core/records/rarity'
import {baseIdOf} from '~/rolecards/records/ability'
import {builtInRoles} from '~/roles/records/builtInRoles'
import {Refusal} from '../../auth/refusal.ts'
import type {World} from '../../world.ts'
import {belongings} from '../belongings.ts'
import {catalogue} from '../catalogue.ts'
import {ABILITY_BASE_IDS, abilityId} from './abilities.ts'
import {eventOfRole} from './roleEvents.ts'

const ADVANCED_ROLES: Readonly<Record<string, readonly string[]>> = builtInRoles.rolesMapping
export const BASE_ROLES = Object.keys(ADVANCED_ROLES)
/**
 * Undefined for a role that is not the advanced form of any base role, which includes ids that are
 * unknown. `migrationOf` and the veterans' bonus rely on that to tell the cases apart.
 */
export const baseRoleOf = (advancedId: string) => BASE_ROLES.find(base => ADVANCED_ROLES[base]!.includes(advancedId))
/** Those that a card of this event, or of none, can open. */
export const advancedRolesOf = (roleIdBase: string, event?: string) =>
  (ADVANCED_ROLES[roleIdBase] ?? []).filter(id => eventOfRole(id) === event)

/** Open ability slots, by rarity. */
const SLOTS = [1, 2, 2, 4, 5]
/** For a card that had its advanced role before it was epic. */
const SLOTS_OF_VETERAN_CARD = [0, 1, 2, 4, 5]

export interface RoleCard {
  readonly id: string
  roleIdBase: string
  roleIdsAdvanced: readonly string[]
  rarity: ItemRarity
  abilityIds: string[]
  equipped: boolean
  destructionMark: boolean
  readonly event?: string | undefined
  /** Lent until then. */
  readonly lentUntil?: number
}
/** What is left out is drawn by chance. */
export type NewCard = Pick<RoleCard, 'roleIdBase'> & Partial<Omit<RoleCard, 'id'>>

/**
 * An exchange that has begun and waits for the player's choice between two new abilities.
 */
interface Exchange {
  readonly ownedRoleCardId: string
  readonly abilityIdOld: string
  readonly abilityIdNewOption1: string
  readonly abilityIdNewOption2: string
}

/** As the app reads it. */
export const cardJson = ({abilityIds, lentUntil, ...card}: RoleCard) => ({
  ...card,
  ...Object.fromEntries(abilityIds.map((id, index) => [`abilityId${index + 1}`, id])),
  ...(lentUntil && {weeklyFreeAdvancedRole: true, expirationTime: new Date(lentUntil).toISOString()}),
})

export class CardCollection {
  /**
   * Also holds lent cards whose time is up. Read `cards` instead, which leaves them out.
   */
  private all: RoleCard[] = []
  /**
   * Only ever goes up, so the id of a removed card is not given to a later one.
   */
  private lastNumber = 0
  /** By rarity. */
  readonly receivedCounts: Record<string, number> = {}
  exchange: Exchange | undefined
  /** The end of the week whose cards have been claimed. */
  weekClaimed = 0

  constructor(
    readonly world: World,
    readonly ownerId: string,
  ) {}

  get cards(): readonly RoleCard[] {
    const now = this.world.now()
    // A card without `lentUntil` is kept for good. A lent one is gone from the very moment that
    // `lentUntil` names, without any clean-up having to run.
    return this.all.filter(card => (card.lentUntil ?? Infinity) > now)
  }
  /**
   * The count lives in the belongings. This pair of accessors lets callers write `voucherCount +=
   * 3` without keeping a second number in step.
   */
  get voucherCount() {
    return belongings(this.world, this.ownerId).abilityExchangeVoucherCount
  }
  set voucherCount(count: number) {
    belongings(this.world, this.ownerId).abilityExchangeVoucherCount = count
  }

  find(id: unknown) {
    // Searches the current cards only, so a lent card that has run out is refused like one that
    // was never owned.
    const card = this.cards.find(each => each.id === id)
    if (!card) throw new Refusal(404, 'You do not have this card')
    return card
  }
  equippedFor(roleIdBase: string) {
    return this.cards.filter(card => card.equipped && card.roleIdBase === roleIdBase)
  }

  add({abilityIds = [], ...values}: NewCard) {
    const id = `${this.ownerId}-card-${++this.lastNumber}`
    const defaults = {roleIdsAdvanced: [], rarity: 'COMMON', equipped: false, destructionMark: false} as const
    // The ability ids are copied because `fill` pushes into the list, which would otherwise change
    // the caller's array.
    const card: RoleCard = {...defaults, ...values, id, abilityIds: [...abilityIds]}
    this.all.push(card)
    this.fill(card)
    // Lent cards do not count as received. Removing a card later does not lower the count.
    if (!card.lentUntil) this.receivedCounts[card.rarity] = (this.receivedCounts[card.rarity] ?? 0) + 1
    return card
  }
  remove(cards: readonly RoleCard[]) {
    // Compares the objects themselves, so the cards must come from this collection; a copy with
    // the same id would remove nothing.
    this.all = this.all.filter(card => !cards.includes(card))
  }
  equip(card: RoleCard, keepsOthers = false) {
    // Only cards of the same base role give way. The card itself may be among them, so it is set
    // to equipped afterwards.
    if (!keepsOthers) for (const other of this.equippedFor(card.roleIdBase)) other.equipped = false
    card.equipped = true
  }

  /** The abilities that the card lacks, shuffled. */
  drawAbilities(card: RoleCard, ...about: unknown[]) {
    // The sort asks for the same ability several times and needs the same number each time, hence
    // the fixed key of card and ability. Anything in `about` leads to a separate draw.
    const order = (baseId: string) => this.world.chance('ability', card.id, baseId, ...about)
    const held = card.abilityIds.map(baseIdOf)
    return ABILITY_BASE_IDS.filter(baseId => !held.includes(baseId)).toSorted((a, b) => order(a) - order(b))
  }

  /** Gives the card everything that its rarity opens. */
  fill(card: RoleCard) {
    const rarity = ItemRarity.getNumberByRarity(card.rarity)
    // A rare card that arrives with an advanced role has one slot instead of two. Lent cards bring
    // such a role too, but keep the usual slots.
    const slots = (card.roleIdsAdvanced.length && !card.lentUntil ? SLOTS_OF_VETERAN_CARD : SLOTS)[rarity]!
    // With four slots and one ability held, three are drawn. A card may hold more than its rarity
    // opens; without the lower bound, a negative end would make `slice` return nearly all
    // abilities.
    const drawn = this.drawAbilities(card).slice(0, Math.max(0, slots - card.abilityIds.length))
    card.abilityIds.push(...drawn.map(baseId => abilityId(baseId, 1)))

    const advanced = advancedRolesOf(card.roleIdBase, card.event)
    // A mythical card opens all advanced roles of its base role and event, replacing what it had.
    // From epic up, other cards get one by chance, unless they already have one or there is none
    // to open.
    if (card.rarity === 'MYTHICAL') card.roleIdsAdvanced = advanced
    else if (rarity >= 2 && !card.roleIdsAdvanced.length && advanced.length)
      card.roleIdsAdvanced = [this.world.pick(advanced, 'advanced', card.id)]
    if (rarity >= 3) this.unlockRoleIcons(card)
  }

  private unlockRoleIcons({roleIdBase, roleIdsAdvanced, rarity}: RoleCard) {
    const roleIds = [roleIdBase, ...roleIdsAdvanced]
    for (const icon of catalogue(this.world).items.roleIcons) {
      // This runs from legendary up, so the legendary icons open for both rarities, while the
      // mythical ones need exactly that rarity.
      const isOpened = icon.unlocksWithLegendaryRoleCard || (icon.unlocksWithMythicalRoleCard && rarity === 'MYTHICAL')
      if (isOpened && roleIds.includes(icon.roleId!)) belongings(this.world, this.ownerId).add('roleIcons', icon.id)
    }
  }
}
