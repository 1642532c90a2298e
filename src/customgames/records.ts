/** What defines a custom game or a game with friends: its roles, one per seat, its times and its special rules. */
import {config} from '~/base/config'
import {any, flag, from, isPlain, list, number, one, or, record, text, type Field} from '~/base/record'
import {sameItems} from '~/base/store'
import {listText, secondsText} from '~/base/texts/formats'
import {strings, textOf} from '~/base/texts/strings'
import type {ById} from '~/core/records/byId'
import {pricedInRoses, Purchasable} from '~/core/records/purchasable'
import {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import type {RoleIcon} from '~/inventory/records/roleIcon'
import {CrazyGameModes} from '~/play/records/crazyGameModes'
import {CustomRandomRole} from '~/play/records/customRandomRole'
import {GameModeCategory, gameModeToGameModeCategory} from '~/play/records/gameModes'
import {role} from '~/roles/records/all'
import type {Role} from '~/roles/records/role'
import {Roles} from '~/roles/records/roles'

/**
 * Takes finished roles only, because building one from stored data needs the icons, which a field
 * does not get. `GameSettings.fromObject` therefore builds them before the constructor reads this
 * field.
 */
const customRole: Field<CustomRandomRole> = {
  read: value => (value instanceof CustomRandomRole ? value : undefined),
  // Writes the icon and the inner roles as ids, for example `{id: 'mine', icon: 'star', roles:
  // ['seer', 'witch']}`.
  write: (value: CustomRandomRole) => value.toObjectWithIds(),
}
const NO_ABILITIES: readonly string[] = []
export const USUAL_PLAYER_COUNT = 16

/** In the order in which the device and the servers keep them. */
const stored = {
  name: text,
  language: text,
  gameServerBaseUrl: or({read: value => text.read(value) || undefined}, config.api.gamesUrl),
  startGameDelayInMs: number,
  nightDurationInMs: number,
  dayDiscussionDurationInMs: number,
  dayVotingDurationInMs: number,
  roles: or(list(role), []),
  randomRolesExcludedRoles: or(list(role), []),
  friendsGameEveryoneCanInvite: flag,
  privateGame: flag,
  talismansEnabled: flag,
  hideRoleOnDeath: flag,
  hostedDate: any<string | number>(),
  favourite: flag,
  hasPassword: flag,
  password: text,
  minLevel: number,
  voiceEnabled: flag,
  regularXp: flag,
  /** What a running game pays everybody who stays to its end. */
  finishedGameXp: number,
  discussionSkipEnabled: flag,
  votesHidden: flag,
  preventAutostartIfLobbyIsFull: flag,
  disableSpecSeeingDeathChat: flag,
  /** By seat. */
  backgroundOverride: any<readonly string[]>(),
  roleCardsDisabled: flag,
  disabledRoleCardAbilities: list(text),
  isRowWars: flag,
  isGridWars: flag,
  effectSepiaEnabled: flag,
  allCoupled: flag,
  unleashedElements: flag,
  mandatoryVote: flag,
  assassinsConvention: flag,
  clearChatDaily: flag,
  hotPotatoEnabled: flag,
  pinnedMessage: text,
  is9PlayerGame: flag,
  is25PlayerGame: flag,
  honorEnabled: flag,
  customRandomRoles: or(list(customRole), []),
  privateChatEnabled: flag,
  dayPrivateChatEnabled: flag,
  roseTradingEnabled: flag,
  proximityChatEnabled: flag,
  randomPhaseDuration: flag,
  lastWillEnabled: flag,
  draftingEnabled: flag,
  anonymousPlayersEnabled: flag,
  chatBubblesEnabled: flag,
}
type Setting = keyof typeof stored
/** Ignored by `equals`, or lists that it compares item by item. */
const NOT_COMPARED: readonly Setting[] = [
  'password',
  'pinnedMessage',
  'hostedDate',
  'favourite',
  'roles',
  'customRandomRoles',
  'randomRolesExcludedRoles',
  'disabledRoleCardAbilities',
  'backgroundOverride',
  'finishedGameXp',
]
/**
 * Derived from `stored`, so a new setting is compared by `===` unless it is listed above. A
 * setting that holds a list has to be listed and given its own line in `equals`: two lists with
 * the same content are not `===`.
 */
const COMPARED = (Object.keys(stored) as Setting[]).filter(name => !NOT_COMPARED.includes(name))

const idsOf = (roles: readonly Role[]) => roles.map(({id}) => id)
/**
 * A missing list counts as an empty one, here and in `sameSet`.
 */
const sameList = (a: readonly string[] = [], b: readonly string[] = []) => sameItems(a, b)
/**
 * Sorts copies, because `sort` works in place and would reorder the lists of the settings
 * themselves. Duplicates count: two seers and a witch are not the same as a seer and two witches.
 */
const sameSet = (a: readonly string[] = [], b: readonly string[] = []) => sameItems([...a].sort(), [...b].sort())
/** The players' own random roles among the roles, each once. */
const customOnes = (roles: readonly Role[]) => [
  ...new Map(roles.filter(each => each instanceof CustomRandomRole).map(each => [each.id, each])).values(),
]

/**
 * The methods that change something return copies. `gameMode` is added outside `stored`, so it is
 * neither a `Setting` nor in `COMPARED`, and `equals` and `toObject` deal with it by name. An own
 * random role appears twice, as a seat in `roles` and as a definition in `customRandomRoles`, and
 * the methods that add, replace or remove a role look after both lists.
 */
export class GameSettings extends record({...stored, gameMode: text}) {
  /** `roleIcons` are needed for the random roles that players have made; without them these are left out. */
  static override fromObject<R>(this: new (object?: object) => R, object: object, roleIcons?: ById<RoleIcon>): R
  static override fromObject<R>(
    this: new (object?: object) => R,
    object: unknown,
    roleIcons?: ById<RoleIcon>,
  ): R | undefined
  /**
   * Reads stored or received data. The own random roles are built first, because `roles` names
   * them by id and the catalogue of roles does not know these ids. The result is of the class it
   * was called on.
   */
  static override fromObject(this: new (object?: object) => object, object: unknown, roleIcons?: ById<RoleIcon>) {
    // Finished settings are handed back as the same object, not copied.
    if (object instanceof this) return object
    if (!isPlain(object)) return undefined
    const ownRoles = Array.isArray(object.customRandomRoles)
      ? object.customRandomRoles.map(each => CustomRandomRole.customRandomFromObject(each, roleIcons))
      : []
    // Roles that could not be built are dropped. Of two with the same id the later one counts.
    const byId = new Map(ownRoles.filter(each => each !== undefined).map(each => [each.id, each]))
    // An own role takes the place of its id, and other ids go on to the `role` field. With `mine`
    // built, `['seer', 'mine']` becomes `'seer'` and the role object; without icons `mine` stays
    // an id that no role has, and falls out.
    const roles = Array.isArray(object.roles) ? object.roles.map(id => byId.get(id) ?? id) : []
    // The spread comes first, so that the resolved lists replace the raw ones.
    return new this({...object, roles, customRandomRoles: [...byId.values()]})
  }
  static override fromObjectArray<R>(
    this: new (object?: object) => R,
    values: unknown,
    roleIcons?: ById<RoleIcon>,
  ): R[] {
    // Called with `this`, so that a subclass gets its own instances. Entries that are not objects
    // are left out, and a value that is no list gives an empty one.
    return Array.isArray(values)
      ? values
          .map(value => GameSettings.fromObject.call(this, value, roleIcons) as R | undefined)
          .filter(settings => settings !== undefined)
      : []
  }
  /** Roles as their ids. The mode and the reward belong to the running game and are not part of the settings. */
  override toObject() {
    const {gameMode: _, finishedGameXp: _xp, ...plain} = super.toObject()
    return plain
  }

  getMaxPlayerCount() {
    // If both switches were on, nine would win; `withPlayerCount` sets them so that at most one
    // is.
    return this.is9PlayerGame ? 9 : this.is25PlayerGame ? 25 : USUAL_PLAYER_COUNT
  }
  getGridRowNumber() {
    // A whole number, because the three sizes are squares: 9, 16 and 25 give 3, 4 and 5 rows.
    return Math.sqrt(this.getMaxPlayerCount())
  }
  isRanked() {
    return gameModeToGameModeCategory(this.gameMode) === GameModeCategory.RANKED
  }
  get hasPinnedMessage() {
    return !!this.pinnedMessage
  }
  get customRandomRolesAsObject() {
    return Object.fromEntries(this.customRandomRoles.map(each => [each.id, each]))
  }
  /** The same roles in any order. */
  hasEqualRoles(other: GameSettings) {
    return sameSet(idsOf(this.roles), idsOf(other.roles))
  }
  /**
   * Stricter than `hasEqualRoles`: here the order of the roles counts, while excluded roles and
   * disabled abilities may come in any order. Roles are compared by id. Switches are compared by
   * `===`, so a missing one differs from one that is `false`.
   */
  equals(other: GameSettings) {
    return (
      this.gameMode === other.gameMode &&
      COMPARED.every(name => this[name] === other[name]) &&
      sameList(idsOf(this.roles), idsOf(other.roles)) &&
      sameSet(idsOf(this.randomRolesExcludedRoles), idsOf(other.randomRolesExcludedRoles)) &&
      sameSet(this.disabledRoleCardAbilities, other.disabledRoleCardAbilities) &&
      sameList(this.backgroundOverride, other.backgroundOverride)
    )
  }

  withHostedDate() {
    return this.copy({hostedDate: new Date().toISOString()})
  }
  /** The empty text takes the password away. */
  withPassword(password: string) {
    // Both fields change together, since `equals` and the stored settings look at `hasPassword` as
    // well.
    return this.copy({password, hasPassword: password !== ''})
  }

  /** A player's own random role may have been edited since: its new form replaces the old one everywhere. */
  private withRoles(roles: readonly Role[], put: Role) {
    // Expects `put` to be in `roles` already. A built-in role has no definition to keep, so the
    // seats are all that changes.
    if (!(put instanceof CustomRandomRole)) return this.copy({roles})
    const others = this.customRandomRoles.filter(({id}) => id !== put.id)
    // With `Old` and `New` sharing the id `mine`, adding `New` gives it both seats and leaves one
    // definition, at the end of the list.
    return this.copy({roles: roles.map(each => (each.id === put.id ? put : each)), customRandomRoles: [...others, put]})
  }
  withRole(added: Role) {
    return this.withRoles([...this.roles, added], added)
  }
  withRoleReplaced(put: Role, index: number) {
    // `with` copies the list and throws a RangeError for an index outside it, so the seat must
    // exist.
    return this.withRoles(this.roles.with(index, put), put)
  }
  /** The last one of this role. */
  withoutRole(roleId: string) {
    // An id that is not among the roles gives -1, which matches no seat, so nothing is removed.
    const at = idsOf(this.roles).lastIndexOf(roleId)
    const roles = this.roles.filter((_, i) => i !== at)
    // Worked out anew from the remaining seats: a definition stays as long as one seat still uses
    // it.
    return this.copy({roles, customRandomRoles: customOnes(roles)})
  }
  /**
   * Any count but 9 and 25 means the usual 16 seats. Surplus roles are cut from the end and free
   * seats stay free: twenty roles become 9 or 16, but remain 20 with 25 seats.
   */
  withPlayerCount(count: number): this {
    const sized = this.copy({is9PlayerGame: count === 9, is25PlayerGame: count === 25})
    // The convention exists for nine players only. Ending it empties the roles, so there is
    // nothing left to cut.
    if (this.assassinsConvention && count !== 9) return sized.withAssassinsConvention(false)
    const seats = sized.getMaxPlayerCount()
    return this.roles.length > seats ? sized.copy({roles: this.roles.slice(0, seats)}) : sized
  }
  /** Nine assassins and no other special rule; without it the roles are chosen anew. */
  withAssassinsConvention(on: boolean): this {
    // Switching it off does not bring back the earlier roles or rules, as they are not remembered.
    return on
      ? this.copy({
          ...notWithAssassins,
          assassinsConvention: true,
          roles: Array.from({length: 9}, () => Roles.ASSASSIN),
        })
      : this.copy({assassinsConvention: false, roles: []})
  }

  /** With its name only: the host chooses the roles. */
  static newDefaultCustomGame({name}: {name?: string | undefined}) {
    // `ofCustomGames` stands below the class and is read only when this runs, so it must not be
    // called while this module is still loading.
    return new GameSettings({...ofCustomGames, name})
  }
  static CustomGameDefaultGameTemplate({name, roles}: {name?: string | undefined; roles?: readonly Role[]}) {
    // `regularXp` has to follow the spread, which brings it as `false`.
    return new GameSettings({...ofCustomGames, regularXp: true, name, roles})
  }
  static gameSettingsTutorial() {
    const {SEER, WEREWOLF, VILLAGER, DOCTOR} = Roles
    // Built on `plainGame`, not `ofCustomGames`: of the configured defaults only the start delay
    // is taken over, and the phase times stay unset.
    return new GameSettings({
      ...plainGame,
      name: 'tutorial',
      startGameDelayInMs: config.defaultGameSettings.startGameDelayInMs,
      roles: [SEER, WEREWOLF, VILLAGER, DOCTOR],
    })
  }
}

/**
 * `Object.fromEntries` forgets the names, so the cast restores them. Since they must be of type
 * `Setting`, a misspelt one does not compile.
 */
const allOff = <Name extends Setting>(...names: readonly Name[]) =>
  Object.fromEntries(names.map(name => [name, false])) as {readonly [Each in Name]: false}
/**
 * What the assassins' convention switches off. `hotPotatoEnabled` is not among them and keeps its
 * value, which a test relies on.
 */
const notWithAssassins = allOff(
  'allCoupled',
  'isRowWars',
  'isGridWars',
  'unleashedElements',
  'mandatoryVote',
  'is9PlayerGame',
  'is25PlayerGame',
  'clearChatDaily',
  'votesHidden',
  'hideRoleOnDeath',
  'proximityChatEnabled',
  'randomPhaseDuration',
  'lastWillEnabled',
  'privateChatEnabled',
  'draftingEnabled',
)
/**
 * The switches are written out as `false` because `equals` tells `false` from missing: settings
 * built without them would differ from these.
 */
const plainGame = {
  ...allOff(
    'friendsGameEveryoneCanInvite',
    'privateGame',
    'talismansEnabled',
    'hideRoleOnDeath',
    'hasPassword',
    'voiceEnabled',
    'regularXp',
    'discussionSkipEnabled',
    'votesHidden',
    'preventAutostartIfLobbyIsFull',
    'disableSpecSeeingDeathChat',
    'hotPotatoEnabled',
    'is25PlayerGame',
    'is9PlayerGame',
    'honorEnabled',
    'privateChatEnabled',
    'dayPrivateChatEnabled',
    'roseTradingEnabled',
    'proximityChatEnabled',
    'randomPhaseDuration',
    'lastWillEnabled',
    'draftingEnabled',
    'anonymousPlayersEnabled',
    'chatBubblesEnabled',
  ),
  password: '',
  minLevel: 0,
  disabledRoleCardAbilities: NO_ABILITIES,
}
/**
 * Later entries win: the configured defaults go over the switched-off options, and talismans and
 * language are fixed after both, whatever the configuration says.
 */
const ofCustomGames = {
  ...plainGame,
  ...allOff(
    'isRowWars',
    'isGridWars',
    'allCoupled',
    'unleashedElements',
    'mandatoryVote',
    'assassinsConvention',
    'clearChatDaily',
  ),
  ...config.defaultGameSettings,
  talismansEnabled: true,
  language: 'en',
}

/** A role that custom games can use, for some only after it was bought. */
export class CustomGameRole extends record({...pricedInRoses, role: from('roleId', role)}, Purchasable) {}

/**
 * The order is that of the displayed text. The times are in milliseconds, so 30000 is shown as 30
 * seconds, and a missing time counts as 0.
 */
const PHASES = ['nightDurationInMs', 'dayDiscussionDurationInMs', 'dayVotingDurationInMs'] as const
/** "30s / 60s / 30s" */
export const timesText = (game: Pick<GameSettings, (typeof PHASES)[number]>) =>
  PHASES.map(phase => secondsText((game[phase] ?? 0) / 1000)).join(' / ')

/** An open game as a game server lists it. */
export class CustomGameOverview extends record({
  gameIdAndServerUrl: one(GameIdAndServerUrl),
  language: text,
  name: text,
  hostName: text,
  roles: or(list(role), []),
  hasPassword: flag,
  nightDurationInMs: number,
  dayDiscussionDurationInMs: number,
  dayVotingDurationInMs: number,
  voiceEnabled: flag,
  playerCount: or(number, 0),
  regularXp: flag,
  crazyGameModeId: text,
}) {
  /**
   * `undefined` means that the answer was no list, which is different from a server without open
   * games. Entries without a readable `gameId` are dropped; the list screen sorts by that id and
   * uses it as key without checking again.
   */
  static listedBy(serverUrl: string, games: unknown, roleIcons: ById<RoleIcon> | undefined) {
    if (!Array.isArray(games)) return undefined
    return games
      .filter(isPlain)
      .filter(({gameId}) => text.read(gameId))
      .map(game => {
        // Read as settings only to get the roles, with the players' own random roles resolved. The
        // filter above has left plain objects only, so there is a result to take them from.
        const {roles} = GameSettings.fromObject(game, roleIcons)
        return new CustomGameOverview({...game, roles, gameIdAndServerUrl: {gameId: game.gameId, serverUrl}})
      })
  }
  get crazyGameMode() {
    return CrazyGameModes.findCrazyGameModeById(this.crazyGameModeId)
  }
  hasDefaultTimes() {
    // A time that the server did not send is not replaced by the default here, so it differs from
    // a configured one.
    return PHASES.every(phase => this[phase] === config.defaultGameSettings[phase])
  }
  getTimesString() {
    return timesText(this)
  }
}

/**
 * Numbers pass unchanged. A text without a comma is looked up as a key and stands for itself if
 * there is none; with commas each part is looked up and the results are joined as a list.
 */
function argumentText(value: string | number) {
  if (typeof value !== 'string') return value
  if (!value.includes(',')) return textOf(value) ?? value
  return listText(value.split(',').map(key => textOf(key)))
}
/** Why a setup gives no experience. An argument may be the key of a text, or several with commas between them. */
export class CustomGameXpDisabledReason extends record({key: or(text, ''), args: any<readonly (string | number)[]>()}) {
  get text() {
    // The field accepts any value, so what is not a list counts as no arguments.
    const values = Array.isArray(this.args) ? this.args.map(argumentText) : []
    return strings.formatString(textOf(this.key) ?? strings.common_not_known, ...values)
  }
}
