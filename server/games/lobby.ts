/** What can be done at a table before the game, and by those who watch. */
import {config} from '~/base/config'
import type {GameSnapshot, CommandPayload} from '~/game/protocol/messages'
import {adminCommands} from './adminCommands.ts'
import {cleaned} from './engine/chats.ts'
import type {Member, TableCommands} from './types.ts'
import {countDown, fill, start} from './opening.ts'
import type {Table} from './table.ts'

const RESIDENT_PUBLISHES_AFTER_MS = 12_000
const AUTOSTART_AFTER_MS = 2000
/**
 * Includes the lobby stage, so commands that insist on the host are refused once the table is past
 * it.
 */
const isHost = (table: Table, {person}: Member) => table.host === person.id && table.isInLobby

/**
 * The keys are names of events, so whoever gets this has the whole lobby at once, in the form in
 * which later changes arrive one by one. The votes are there only in the waiting room, and the
 * chat's key depends on which chat the table has.
 */
export function lobbySnapshot(table: Table, id: string): GameSnapshot {
  const {players, spectators, startVotes, settings, lobbyChat} = table
  const history = lobbyChat.historyFor(id)
  return {
    ...(table.status === 'lobby' && {'lobby-start-voting': voting(table, startVotes)}),
    'game-settings': {gameSettings: settings},
    'game-players': {
      players: players.map(member => table.playerIn(member)),
      items: Object.fromEntries([...players, ...spectators].map(({person}) => [person.id, person.items])),
    },
    'game-spectators': {spectators: spectators.map(member => table.playerIn(member))},
    'game-state-update': table.stateUpdate(),
    [table.hasSetupChat ? 'lobby-setup-chat-history' : 'lobby-chat-history']: history,
  }
}

function talk(table: Table, {person}: Member, {msg, pId}: CommandPayload<'lobby-chat-msg'>) {
  const text = cleaned(msg)
  if (!text || !table.isInLobby) return false
  table.write({msg: text, authorId: person.id, pId})
  return true
}
const typing =
  (event: 'chat-typing' | 'chat-typing-ended') =>
  (table: Table, {person}: Member) => {
    if (!table.isInLobby) return false
    for (const id of table.members.keys()) if (id !== person.id) table.tell(id, event, {playerId: person.id})
    return true
  }

/**
 * Half the people, rounded up: 5 need 3 votes, 2 need 1.
 */
const voting = (table: Table, votes: ReadonlySet<string>) => ({
  needed: Math.ceil(table.people.length / 2),
  votes: [...votes],
})
/** The same command takes the vote back. Bots are ready whenever you are. */
function voteToStart(table: Table, {person, gridIdx}: Member) {
  if (table.status !== 'lobby' || gridIdx < 0) return false
  // `delete` says whether the vote was there: if so it is now withdrawn, if not it is added.
  if (!table.startVotes.delete(person.id)) table.startVotes.add(person.id)
  const tally = voting(table, table.startVotes)
  table.tellAll('lobby-start-voting', tally)
  // Votes alone are not enough: the players seated must also reach the smallest number for a game.
  if (tally.votes.length >= tally.needed && table.players.length >= config.minPlayerCount) start(table)
  return true
}

/** The friends go over to the waiting room, where others join them. */
function publish(table: Table, member: Member) {
  if (table.kind !== 'friends' || !isHost(table, member) || table.status !== 'lobby-setup') return false
  // Set at once, so a second publish during the coming second fails the check for 'lobby-setup'.
  // The table is a waiting room before `fill` is called.
  table.setStatus('starting')
  table.after(1000, () => {
    table.setStatus('lobby')
    table.note('lobby-welcome', {'game-mode': table.gameMode})
    fill(table)
  })
  return true
}
/** A custom game is for those who are there. */
function startCustom(table: Table, member: Member) {
  const {assassinsConvention, regularXp} = table.settings
  const enough = assassinsConvention ? 4 : regularXp ? config.minPlayerCount : config.minPlayerCountCustomGames
  if (
    table.kind !== 'custom' ||
    !isHost(table, member) ||
    table.status !== 'lobby-setup' ||
    table.players.length < enough
  )
    return false
  // Leaving 'lobby-setup' before the countdown keeps a second command, or the automatic start,
  // from counting down twice.
  table.setStatus('starting')
  countDown(table)
  return true
}
/** Far more than the app's editor can make. */
const LARGEST_SETTINGS = 50_000
function changeSettings(table: Table, member: Member, {gameSettings}: CommandPayload<'custom-game-settings'>) {
  if (table.kind !== 'custom' || !isHost(table, member) || !table.isWaiting) return false
  // Everybody at the table is sent them, and whoever looks for a game.
  if (JSON.stringify(gameSettings).length > LARGEST_SETTINGS) return false
  // A lobby without roles has not had its rules settled yet, so a host who may not use these is
  // sent away as 'locked'. Later on, a refused change merely leaves the old rules standing.
  if (!table.village.mayHost(member.person.id, gameSettings, table.settings)) {
    const isNewLobby = !table.settings.roles.length
    if (isNewLobby) table.leave(member.person.id, 'locked')
    return false
  }
  table.setCustomRules(gameSettings)
  table.village.changed(table)
  gather(table)
  return true
}
/**
 * Tables with a resident already on the way, so settings changed five times in quick succession
 * start one timer, not five. The set is weak and does not keep a closed table in memory.
 */
const gathering = new WeakSet<Table>()
/** Residents drop in where the door is open, and at their own tables. */
function gather(table: Table) {
  if (gathering.has(table)) return
  gathering.add(table)
  const isResidents = !!table.residentHost
  table.after(isResidents ? table.random.between(700, 2000) : table.random.between(1500, 3500), () => {
    // Must come before the call below, or the next `gather` would take the table for busy and the
    // chain would end after one resident.
    gathering.delete(table)
    // The door is looked at when the time has come, because the settings may have changed
    // meanwhile. The chain ends when the lobby is no longer being set up, the door is shut or
    // `seatBot` seats nobody.
    const isOpen = isResidents || !(table.settings.privateGame || table.password)
    if (table.status === 'lobby-setup' && isOpen && table.seatBot()) gather(table)
  })
}

/** Somebody has sat down. A full custom game starts by itself, and a resident does not keep a guest waiting. */
export function onArrival(table: Table, {bot}: Member) {
  if (table.status !== 'lobby-setup') return
  if (table.kind === 'friends') {
    // Several arrivals start several timers. The first to fire opens the waiting room, and
    // `publish` turns the later ones down because the status has moved on.
    if (!bot && table.residentHost)
      table.after(RESIDENT_PUBLISHES_AFTER_MS, () => table.residentHost && publish(table, table.residentHost))
    return
  }
  if (!bot && table.settings.roles.length) gather(table)
  if (!table.isFull || table.settings.preventAutostartIfLobbyIsFull) return
  table.after(AUTOSTART_AFTER_MS, () => {
    // Two seconds on, a player may have left, the host may be gone or the setting switched, so all
    // of it is read again. `startCustom` then checks the rest as if the host had given the
    // command.
    const host = table.members.get(table.host ?? '')
    if (host && table.isFull && !table.settings.preventAutostartIfLobbyIsFull) startCustom(table, host)
  })
}

function invite(table: Table, member: Member, {targetPlayerId}: CommandPayload<'friends-game-invite-player'>) {
  const guest = table.village.find(targetPlayerId)
  if (
    !table.isWaiting ||
    !guest ||
    (!isHost(table, member) && !table.settings.friendsGameEveryoneCanInvite) ||
    table.members.has(targetPlayerId)
  )
    return false
  // Inviting lifts an earlier withdrawal. Left in `uninvited`, the guest would be answered
  // 'withdrawn' by `tableById` in spite of the new invitation.
  table.invited.add(targetPlayerId)
  table.uninvited.delete(targetPlayerId)
  table.village.changed(table)
  table.village.invited(table, member.person, targetPlayerId)
  if (table.village.isResident(targetPlayerId))
    table.after(table.random.between(1500, 5000), () => {
      if (table.invited.has(targetPlayerId) && table.isWaiting) table.seatBot(guest)
    })
  return true
}
const uninvite = (table: Table, _: Member, {targetPlayerId}: CommandPayload<'friends-game-cancel-invite-player'>) => {
  // Only somebody who was really invited lands in `uninvited`; for others nothing is withdrawn and
  // the command counts as refused.
  const wasInvited = table.invited.delete(targetPlayerId)
  if (wasInvited) table.uninvited.add(targetPlayerId)
  table.village.changed(table)
  return wasInvited
}

function spectate(table: Table, member: Member, {spectate: watches}: CommandPayload<'spectate'>) {
  // `<` binds tighter than `===`, so this refuses a wish for what is already so: watching with
  // seat -1, or playing with seat 3.
  if (!table.isWaiting || watches === member.gridIdx < 0) return false
  const gridIdx = watches ? -1 : table.freeSeat()
  if (!watches && gridIdx < 0) {
    // The app has already taken its player off the list of spectators.
    table.tell(member.person.id, 'game-player', {player: table.playerIn(member), items: member.person.items})
    return false
  }
  member.gridIdx = gridIdx
  table.tellAll('game-player', {player: table.playerIn(member), items: member.person.items})
  table.village.changed(table)
  return true
}

export const lobbyCommands: TableCommands = {
  'lobby-chat-msg': talk,
  'lobby-setup-chat': talk,
  'lobby-chat-typing': typing('chat-typing'),
  'lobby-chat-clear-typing': typing('chat-typing-ended'),
  'vote-to-start-game': voteToStart,
  'friends-game-publish': publish,
  'start-game-by-host': startCustom,
  spectate,
  'report-player'(table, {person}, {targetPlayerId: reportedId, reason, comment}) {
    // Somebody who is no longer a member can still be reported through a seat in the game.
    const isKnown = table.members.has(reportedId) || !!table.game?.seatOf(reportedId)
    return isKnown && table.village.takesReport({reporterId: person.id, reportedId, reason, comment, origin: 'game'})
  },
  'change-seat'(table, member, {gridIdx}) {
    // Seats run from 0 to one less than `seatCount`. The player's own seat is among those taken,
    // so moving to it is refused as well.
    if (
      !table.isWaiting ||
      member.gridIdx < 0 ||
      !Number.isInteger(gridIdx) ||
      gridIdx < 0 ||
      gridIdx >= table.seatCount ||
      table.players.some(other => other.gridIdx === gridIdx)
    )
      return false
    member.gridIdx = gridIdx
    table.tellAll('game-player-seat', {playerId: member.person.id, gridIdx})
    return true
  },
  'show-emoji'(table, {person, gridIdx}, {id}) {
    if (table.game) return !!table.game.act(person.id, 'show-emoji', {id})
    if (gridIdx < 0) return false
    table.tellAll('emoji-shown', {gridIdx, id})
    return true
  },
  'update-avatar'(table, member) {
    // The fresh record is kept even during a game, though the table is told only in a lobby. If
    // the person is not found, the old record stays.
    member.person = table.village.find(member.person.id) ?? member.person
    if (!table.isInLobby) return false
    table.tellAll('game-player', {player: table.playerIn(member), items: member.person.items})
    return true
  },

  'friends-game-invite-player': invite,
  'friends-game-cancel-invite-player': uninvite,
  'friends-game-remove-invite': uninvite,
  'friends-game-allow-others-to-invite'(table, member, {allow}) {
    if (!isHost(table, member)) return false
    table.setRules({friendsGameEveryoneCanInvite: allow})
    return true
  },
  'friends-game-change-game-mode'(table, member, {gameMode}) {
    if (table.kind !== 'friends' || !isHost(table, member) || !table.isWaiting) return false
    table.gameMode = gameMode
    table.setRules()
    table.village.changed(table)
    return true
  },

  'custom-game-settings': changeSettings,
  'custom-game-kick-player'(table, member, {targetPlayerId}) {
    if (
      table.kind !== 'custom' ||
      !isHost(table, member) ||
      targetPlayerId === member.person.id ||
      !table.members.has(targetPlayerId)
    )
      return false
    // Banned before leaving, so that `tableById` answers 'kicked' from the moment the place is
    // free.
    table.banned.add(targetPlayerId)
    table.leave(targetPlayerId, 'kicked')
    return true
  },
  'custom-game-leave-as-host'(table, member) {
    if (table.kind !== 'custom' || !isHost(table, member)) return false
    // The host goes without a reason while the other people are told 'closed'; the table itself is
    // closed after that.
    for (const {person} of table.people) table.leave(person.id, person === member.person ? undefined : 'closed')
    table.close()
    return true
  },
  'custom-game-play-again': table => table.playAgain(),

  'drafting-pick': (table, {person}, {role}) => !!table.draft?.pick(person.id, role),
  // They are read when the roles are dealt.
  'reload-talismans': table => table.isInLobby,
  // A hero's looks have gone out with the seat.
  'equipped-items': table => !table.isInLobby,
  'rose-trade-request': (table, {person}, {amount}) => table.roseTrades.request(person.id, amount),
  'rose-trade-cancel': (table, {person}) => table.roseTrades.cancel(person.id),
  'rose-trade-accept': (table, {person}, {targetPlayerId}) => table.roseTrades.accept(person.id, targetPlayerId),

  ...adminCommands,
}
