/** Everybody in the village: players with an account, and the residents who play with them. */
import {DAY, MINUTE} from '~/base/durations'
import {randomAvatar, smilingAvatar, type Equipped} from '../../assets/avatars.ts'
import {READY_PLAYER, VETERAN} from '../auth/accounts.ts'
import {firstClanTagOf} from '../clans/founders.ts'
import {perWorld, type World} from '../world.ts'
import {avatarFile} from './avatarFile.ts'
import {levelAt, xpForLevel} from './levels.ts'
import {GREETINGS, NEIGHBOURS, VISITORS} from './names.ts'
import {iso, newProfile, type Gender, type Profile} from './profile.ts'

export interface Villager {
  readonly id: string
  readonly isResident: boolean
  readonly profile: Profile
  outfit: Equipped & {backgroundId?: string | undefined}
}

const VISIT = 40 * MINUTE
/** A friend of the first players who is always here and plays, so that there is a game to watch. */
const ALWAYS_HERE = 'resident-6'

class Villagers {
  private readonly all = new Map<string, Villager>()

  constructor(private readonly world: World) {
    NEIGHBOURS.forEach(([name, gender], at) =>
      this.settle(`resident-${at + 1}`, name, gender, 4 + Math.floor(world.chance('level', name) ** 2 * 70)),
    )
    VISITORS.forEach((name, at) =>
      this.settle(
        `visitor-${at + 1}`,
        name,
        world.chance('gender', name) < 0.5 ? 'MALE' : 'FEMALE',
        1 + Math.floor(world.chance('level', name) ** 3 * 60),
      ),
    )
    this.moveIn(READY_PLAYER.id, 'Maren', 'FEMALE', xpForLevel(12) + 420)
    dress(this.find(READY_PLAYER.id)!, randomAvatar('Maren13', 'FEMALE'))
    const veteran = this.moveIn(VETERAN.id, 'Aldous', 'MALE', xpForLevel(120) + 300)
    veteran.profile.creationTime = iso(world.now() - 900 * DAY)
    veteran.profile.clanTag = firstClanTagOf(VETERAN.id)
    dress(veteran, randomAvatar('Aldous4', 'MALE'))
  }

  find(id: unknown): Villager | undefined {
    const found = this.all.get(String(id))
    if (found?.isResident) found.profile.lastOnline = iso(this.lastSeen(found.id))
    return found
  }
  /** Who can be met at any time: the same two dozen for everybody. */
  get neighbours(): readonly Villager[] {
    return NEIGHBOURS.map((_, at) => this.find(`resident-${at + 1}`)!)
  }
  get everybody(): readonly Villager[] {
    return [...this.all.keys()].map(id => this.find(id)!)
  }
  /** Without asking each when they were last here. */
  get residents(): readonly Villager[] {
    return [...this.all.values()].filter(({isResident}) => isResident)
  }
  isResident(id: string) {
    return !!this.all.get(id)?.isResident
  }
  named(username: string) {
    return [...this.all.values()].find(({profile}) => profile.username.toLowerCase() === username.toLowerCase())
  }

  /** A new player, with a look of their own. */
  moveIn(id: string, username: string, gender?: Gender, xp = 0): Villager {
    return this.add({
      id,
      isResident: false,
      profile: newProfile(this.world, id, username, gender, xp),
      outfit: smilingAvatar(`${this.world.seed} ${id}`, gender),
    })
  }
  earn({profile}: Villager, xp: number) {
    Object.assign(profile, levelAt(profile.xpTotal + xp))
  }

  private settle(id: string, username: string, gender: Gender, level: number) {
    const {world} = this
    const profile = newProfile(
      world,
      id,
      username,
      gender,
      xpForLevel(level) + Math.floor(world.chance('xp', id) * 190),
    )
    Object.assign(profile, {
      clanTag: firstClanTagOf(id),
      personalMsg: world.pick(GREETINGS, 'greeting', id),
      playerStatus: world.pick(['DEFAULT', 'DEFAULT', 'DEFAULT', 'DEFAULT', 'PLAY', 'DND'], 'status', id),
      creationTime: iso(world.now() - (30 + world.chance('age', id) * 700) * DAY),
    })
    this.add({id, isResident: true, profile, outfit: randomAvatar(`${world.seed} ${id}`, gender)})
  }
  private add(villager: Villager) {
    dress(villager, villager.outfit)
    this.all.set(villager.id, villager)
    return villager
  }

  /** Residents come and go by the clock: about half of them are here at any moment. */
  private lastSeen(id: string) {
    const now = this.world.now()
    if (id === ALWAYS_HERE) return now
    const shifted = now + this.world.chance('habit', id) * VISIT
    for (let visit = Math.floor(shifted / VISIT), past = 0; past < 60; past++) {
      if (this.world.chance('here', id, visit - past) < 0.5)
        return past ? now - (shifted % VISIT) - (past - 1) * VISIT : now
    }
    return now - 60 * VISIT
  }
}
export const villagers = perWorld(world => new Villagers(world))

export function dress(villager: Villager, outfit: Villager['outfit']) {
  villager.outfit = outfit
  Object.assign(villager.profile, {equippedBodyPaintId: outfit.bodyPaintId, equippedBackgroundId: outfit.backgroundId})
}
/** What somebody wears, as the app's record of equipped items reads it. */
export const lookOf = ({outfit, profile}: Villager) => ({
  ...outfit,
  profileIconInfo: profile.profileIconInfo,
  roseSkinId: profile.equippedRoseSkinId,
  renderedAvatarImage: avatarFile(outfit),
})
