/** From the lobby into the game. */
import {NEWCOMER_GAMES} from '~/core/records/player'
import type {RoleId} from '~/game/protocol/kit'
import {createGame} from './createGame.ts'
import {drawRoles, possibleRandomRoles} from './customSetup.ts'
import {deal, rolesFor, type Wish} from './deal.ts'
import {isDrafted} from './drafting.ts'
import {ownRoleOf} from './engine/advancedRoles.ts'
import type {Game} from './engine/game.ts'
import type {Person} from './engine/seat.ts'
import {playerFor} from './engine/view.ts'
import {keepPace} from './pace.ts'
import {settleRanked} from './ranked.ts'
import {cardInPlay} from './roleCards.ts'
import type {Table} from './table.ts'
import {applyTalismans} from './talismans.ts'
import type {Member} from './types.ts'
import {inviteToVoice} from './voice.ts'

const COUNTDOWN_SECONDS = 5
/**
 * Tables are never taken out, so each is filled at most once. The weak set does not keep finished
 * tables in memory.
 */
const filling = new WeakSet<Table>()

/** Seat by seat, until the countdown begins. */
export function fill(table: Table) {
  if (filling.has(table) || !table.isInLobby) return
  filling.add(table)
  // Seats one bot per call, at once on a sped-up table and otherwise after 50 to 150 ms. The lobby
  // is checked again each time, since the game may have begun during the wait.
  const seatNext = () => {
    if (!table.isInLobby) return
    if (table.isFull || !table.seatBot()) countDown(table)
    else if (table.speed > 1) seatNext()
    else table.after(table.random.between(50, 150), seatNext)
  }
  seatNext()
}

/**
 * Calls itself once a second with one less and starts the game at 0. Each call looks at the lobby
 * and the draft anew, so a change during the wait ends the countdown without a timer to cancel.
 */
export function countDown(table: Table, seconds = COUNTDOWN_SECONDS) {
  if (!table.isInLobby || table.draft) return
  if (!seconds) {
    start(table)
    return
  }
  // Where the table has a setup chat, only the first of the five seconds gets a line.
  if (!table.hasSetupChat || seconds === COUNTDOWN_SECONDS)
    table.note(
      'game-start-countdown',
      {'remaining-seconds': seconds, 'total-seconds': COUNTDOWN_SECONDS},
      table.lastLineCounts,
    )
  if (seconds === 1) table.setStatus('starting')
  table.after(1000, () => countDown(table, seconds - 1))
}

/**
 * The id stays real, because seats are found and messages are sent by it.
 */
const disguised = ({id}: Person): Person => ({id, username: 'Stranger', level: 1, items: {}})
/** Gives the seats these names and looks, in everybody's app. */
function showPeople(game: Game, people: readonly Person[]) {
  for (const person of people) {
    const seat = game.seatOf(person.id)
    if (!seat) continue
    seat.person = person
    game.tellAll('game-player', {player: playerFor(game, undefined, seat), items: person.items})
  }
}

/** What newcomers are dealt: roles that one understands while playing. */
const EASY_ROLES: readonly RoleId[] = ['villager', 'seer', 'doctor', 'bodyguard', 'werewolf']
function withEasyRoles(
  {village, random}: Table,
  players: readonly Member[],
  inGame: readonly RoleId[],
  wishes: readonly Wish[],
) {
  // As a set, two villagers in the game count once. Each easy role goes to one newcomer at most,
  // and when none is left the wish is for a villager.
  const left = new Set(inGame.filter(role => EASY_ROLES.includes(role)))
  return wishes.map(wish => {
    // A wish that already names a role stands, and so does that of anybody with enough games
    // behind them.
    if (wish.role || village.gamesOf(players[wish.seat]!.person.id) >= NEWCOMER_GAMES) return wish
    const role = random.pick([...left]) ?? 'villager'
    left.delete(role)
    return {...wish, role}
  })
}

export function start(table: Table) {
  if (!table.isInLobby) return
  // Somebody may have left while the seconds were counted.
  if (table.kind !== 'custom') while (!table.isFull && table.seatBot());
  inviteToVoice(table)
  // When the draft is not through, this call ends here and the callback can run `start` again from
  // the top. The steps above must therefore bear being repeated.
  if (!isDrafted(table, () => start(table))) return
  const {
    id,
    random,
    village,
    deal: {seed = id, role, admin},
  } = table
  const isAnonymous = !!table.settings.anonymousPlayersEnabled
  const players = isAnonymous ? random.shuffle(table.players) : table.players
  const firstPerson = players.findIndex(({bot}) => !bot)
  // Bots make no wishes. The role from the table's deal goes to the first person in this order,
  // unless that person has wished for another. `seat` is the place in `players`, which may be
  // shuffled.
  const wishes = players.flatMap(({bot, wishedRole}, seat) =>
    bot ? [] : [{seat, role: wishedRole ?? (seat === firstPerson ? role : undefined)}],
  )
  const drawn = drawRoles(table.settings, random)
  const inGame = rolesFor(players.length, drawn, random, table.setup)
  const talismans = applyTalismans(table, players, inGame, wishes)
  const areRolesChosen = table.kind === 'custom' || drawn.length > 0
  // Newcomers get easy roles only where neither a host nor the settings have chosen the roles.
  const dealtWishes = areRolesChosen ? talismans.wishes : withEasyRoles(table, players, inGame, talismans.wishes)
  const roles = table.draft?.dealTo(players.map(({person}) => person.id)) ?? deal(inGame, dealtWishes, random)
  // Which roles are in the game is known to everybody, but neither their seats nor what the random ones have become.
  const chosen = table.settings.roles.slice(0, players.length)
  // A place where the drawn role differs from the chosen one was random. In that case the settings
  // keep what was chosen; otherwise they get a sorted copy, while `roles` itself stays in seat
  // order for the cards below.
  const hasRandomRoles = chosen.some((id, place) => id !== drawn[place])
  const possibleRoles = table.draft ? [] : possibleRandomRoles(roles, drawn, table.settings)
  table.settings = {...table.settings, roles: hasRandomRoles ? chosen : [...roles].sort()}
  // The seats follow the order used for dealing, so that `roles[seat]` belongs to the member who
  // sits there.
  players.forEach((member, seat) => {
    member.gridIdx = seat
  })
  table.status = 'running'
  const game = (table.game = createGame({
    id,
    seed,
    roles,
    cards: players.map(({person: {id}}, seat) => cardInPlay(table, id, roles[seat]!, talismans.helpedIds.has(id))),
    settings: table.settings,
    flags: village.flags(),
    garland: village.festivalGarland(),
    clock: village.clock,
    people: players.map(({person}) => (isAnonymous ? disguised(person) : person)),
    tell: (to, event, payload) => table.tell(to, event, payload),
    // Three cases: without regular XP the award is emptied, a bot's passes unchanged, and a
    // person's is booked by the village, with the ranked result laid over it.
    earns(award, xp) {
      if (table.settings.regularXp === false)
        return {...award, awardedTotalXp: 0, awardedXp: [], canClaimDoubleXp: false}
      if (table.members.get(award.playerId)?.bot) return award
      return {...village.earns(award, xp, table.game!), ...settleRanked(table, award.playerId)}
    },
    over(game) {
      // The real people return to their seats before `played` gets the game.
      if (isAnonymous)
        showPeople(
          game,
          players.map(({person}) => person),
        )
      village.played(game, table.departed, talismans.usedCounts)
      table.onGameOver()
    },
  }))
  for (const {person} of table.spectators) game.spectators.set(person.id, person)
  for (const {person, connection, bot} of players) game.seatOf(person.id)!.isConnected = !!connection || !!bot
  table.tellAll('game-settings', {gameSettings: table.settings})
  if (isAnonymous)
    showPeople(
      game,
      game.seats.map(({person}) => person),
    )
  game.seats.forEach((seat, place) => {
    seat.possibleRandomRoles = possibleRoles[place]
  })
  game.start()
  // `possibleRandomRoles` was set on the seats just before the start, and this tells each player
  // concerned about their own.
  for (const seat of game.seats)
    if (seat.possibleRandomRoles) table.tell(seat.id, 'game-own-role', ownRoleOf(game, seat))
  talismans.reveal()
  keepPace(table, game)
  if (!table.hasFixedPace) table.roseTrades.letBotsOffer()
  if (admin) table.tellAll('admin-set-is-admin', {})
  village.changed(table)
}

/** Bots have heard enough as soon as everybody else has. */
export function followSkippers(table: Table) {
  const game = table.game!
  // Bots, the dead and people without a connection hold nobody up.
  const isReady = () =>
    table.players.every(
      ({bot, connection, person: {id}}) => bot || !connection || !game.seatOf(id)?.isAlive || game.skippers.has(id),
    )
  if (!isReady()) return
  for (const {
    bot,
    person: {id},
  } of table.players)
    if (bot) {
      // Asked again after the wait, because a person may have come back meanwhile. Several calls
      // can leave several timers for one bot, and the look at `skippers` lets only the first of
      // them vote.
      table.after(table.random.between(400, 4000), () => {
        if (isReady() && !game.skippers.has(id)) game.act(id, 'vote-to-skip', {vote: true})
      })
    }
}
