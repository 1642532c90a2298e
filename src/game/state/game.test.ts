/*
 * Runs lists of actions through the real root reducer and asks the keys and queries of the game
 * slice what came of them, with no store or view around. Each test branches off from one shared
 * state, the running night of day 2 with nine people, and builds its own states on top of it. The
 * expected lists depend on the seats, roles and special cases of those people, so a change to one
 * person moves results in several tests. Where a test uses `toBe` on a state or list, the identity
 * of the object is the point, not just its content.
 */
import {expect, test} from 'vitest'
import {rootReducer, select, update, type Action, type RootState} from '~/base/store'
import {Player} from '~/core/records/player'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {GameSettings} from '~/customgames/records'
import {ChatMessage} from '~/game/records/chatMessage'
import {EventGridOverlay} from '~/game/records/overlays'
import {GameResult} from '~/game/records/results'
import {Victim} from '~/game/records/victim'
import {Voting} from '~/game/records/voting'
import {
  lobbyChatLineAdded,
  playerTypingStarted,
  publicChatLineAdded,
  publicChatLineReplaced,
  publicChatSet,
  publicChatFilterSet,
  KEY_PLAYERS_TYPING,
  KEY_PUBLIC_CHAT,
} from '~/game/state/chats'
import {chatShownSet, KEY_SHOW_CHAT} from '~/game/state/chatView'
import {
  playerRevived,
  victimsAdded,
  KEY_VICTIMS,
  KEY_CLEANED_PLAYER_ROLES,
  KEY_MEDIUM_REVIVED_PLAYERS,
  KEY_RITUALIST_REVIVED_PLAYERS,
} from '~/game/state/deaths'
import {playerEffectsSet, dayEffectsSet} from '~/game/state/effects'
import {gridOverlaySet, showOverlay} from '~/game/state/overlays'
import {
  phaseActionTimeIsOverSet,
  phaseChanged,
  phaseTimeUpdated,
  KEY_PHASE_TIMER_START_TIME,
  KEY_PHASE_TIMER_START_SECONDS,
  KEY_PHASE_SECONDS_LEFT,
} from '~/game/state/phase'
import {playerSet, playersSet, KEY_PLAYERS, KEY_UNREVEALED_FLED_PLAYERS} from '~/game/state/players'
import {gameOver} from '~/game/state/queries/status'
import {
  canPerformNightAction,
  canPerformNonVillagerKillingNightAction,
  canPerformDayAction,
} from '~/game/state/queries/effects'
import {
  cannotKillTargetCauseOfGameState,
  cannotKillTargetCauseOfGameStateWithoutAlive,
  cannotKillTargetCauseOfGameStateOrSameBadTeam,
  isRowWarsAndPlayerSameRow,
  isRowWarsAndPlayerNotSameRow,
  sorcererMarkedPlayerPreviously,
} from '~/game/state/queries/bonds'
import {publicChatFiltered} from '~/game/state/queries/chat'
import {
  playerIsAlive,
  playersAsArray,
  playerIdsListPlayersSuicide,
  playerIdsListPlayersLeftLobby,
  playersForGameGrid,
  playerIdsListPlayersPlaying,
} from '~/game/state/queries/people'
import {ownRole, selfIsAlive} from '~/game/state/queries/ownPlayer'
import {gameResultsSet} from '~/game/state/results'
import {rosesForPlayerReceived, receivedRosesSet, KEY_ROSES_ARE_FROM_HISTORY} from '~/game/state/roses'
import {seats} from '~/game/board/seats'
import {gameStateCleared, forPlayer, game} from '~/game/state/slice'
import {gameSettingsSet, gameStatusSet} from '~/game/state/status'
import {
  convertedLurkerIdsSet,
  loverPlayerIdsSet,
  sectMemberPlayerIdsSet,
  sorcererMarkDaysSet,
  KEY_SORCERER_MARKED_PLAYER_IDS,
  KEY_SORCERER_MARKED_PLAYER_DAYS,
} from '~/game/state/teams'
import {votingChanged, votingDisabledDaySet, KEY_VOTINGS} from '~/game/state/votes'
import {Roles} from '~/roles/records/roles'

const {WEREWOLF, SEER, SECT_LEADER, LURKER, PRESIDENT} = Roles
/**
 * `more` is spread last and so can override the living, connected default. Without a role in it
 * the player's role is unknown, which some tests need.
 */
const player = (id: string, gridIdx: number, more: object = {}) =>
  new Player({
    id,
    username: id.toUpperCase(),
    gridIdx,
    isAlive: true,
    connectionStatus: 'connected',
    ...more,
  })
/**
 * The actions apply from left to right, each to the result of the one before, so their order in a
 * call is part of the test.
 */
const after = (state: RootState, ...actions: readonly Action[]) => actions.reduce(rootReducer, state)
/**
 * Seats count from 0, so the seer on 4 is shown as number 5. "somebody" has no known role, "far"
 * is alive but beyond the board, and "gone" is dead, off the board and a suicide. Seats 0, 4 and 8
 * lie in one column, 0 and 1 in one row.
 */
const people = [
  player('own', 0, {role: WEREWOLF}),
  player('wolf', 1, {role: WEREWOLF}),
  player('seer', 4, {role: SEER}),
  player('leader', 5, {role: SECT_LEADER}),
  player('lurker', 6, {role: LURKER}),
  player('president', 8, {role: PRESIDENT}),
  player('somebody', 9),
  player('far', 1e9 + 3),
  player('gone', -2, {isAlive: false, killedCause: 'SUICIDE'}),
]
/** A night of a running game; the own player is "own" on seat 0. */
const night = after(
  {},
  ownPlayerSet({player: player('own', 0)}),
  gameStatusSet({status: 'running'}),
  phaseChanged({phase: 'night', day: 2}),
  playersSet({players: people}),
)

test('the dead vote no more, and their hidden roles are remembered by how they died', () => {
  const voted = after(
    night,
    chatShownSet({show: true}),
    votingChanged({
      voting: new Voting('werewolves').setVote('own', 'seer').setVote('wolf', 'own').setVote('seer', 'wolf'),
    }),
  )
  // "somebody" is in the game with an unknown role and dies by another cause than the rest;
  // "stranger" is not among the players at all.
  const victims = ['own', 'seer', 'somebody', 'stranger'].map(
    id => new Victim({targetPlayerId: id, cause: id === 'somebody' ? 'SUICIDE' : 'WITCH'}),
  )
  const dead = after(voted, victimsAdded({ownId: 'own', victims}))
  // A victim can be reported under a role that is not the real one. The own player's known role
  // must survive that.
  const disguised = Victim.fromObjectArray([{targetPlayerId: 'own', targetPlayerRole: 'wolf-trickster'}])
  expect(ownRole(after(voted, victimsAdded({ownId: 'own', victims: disguised})))).toBe(ownRole(voted))
  // All three votes go: those of "own" and "seer" because the voters died, and that of "wolf", who
  // lives, because it was for "own".
  expect(KEY_VOTINGS(dead).werewolves!.getVotes()).toEqual([])
  // The chat was opened before the deaths, so false here means that the own death closed it.
  expect([selfIsAlive(dead), KEY_SHOW_CHAT(dead), playerIsAlive('seer')(dead)]).toEqual([false, false, false])
  // Only victims whose role is not known are remembered: "somebody", a suicide, as fled, and
  // "stranger", killed by the witch, as cleaned. "own" and "seer" have known roles and land in
  // neither list, but all four count as victims.
  expect([KEY_UNREVEALED_FLED_PLAYERS(dead), KEY_CLEANED_PLAYER_ROLES(dead), KEY_VICTIMS(dead).length]).toEqual([
    ['somebody'],
    ['stranger'],
    4,
  ])
  // Both marks may be set by one revival. Reviving "stranger" without marks must neither add to
  // those two lists nor create a tenth player.
  const back = after(
    dead,
    playerRevived({targetPlayerId: 'own', medium: true, ritualist: true}),
    playerRevived({targetPlayerId: 'stranger'}),
  )
  expect([
    selfIsAlive(back),
    KEY_MEDIUM_REVIVED_PLAYERS(back),
    KEY_RITUALIST_REVIVED_PLAYERS(back),
    Object.keys(KEY_PLAYERS(back)).length,
  ]).toEqual([true, ['own'], ['own'], 9])
})

test('a countdown of 0 does not bring back the length of the last phase', () => {
  // The second update brings only the seconds left, so the start of 30 has to stay.
  const timed = after(
    night,
    phaseTimeUpdated({seconds: 30, startSeconds: 30, startTime: 1000}),
    phaseTimeUpdated({seconds: 29}),
  )
  expect([KEY_PHASE_TIMER_START_SECONDS(timed), KEY_PHASE_SECONDS_LEFT(timed)]).toEqual([30, 29])
  // 0 is a value like any other. A check for truth instead of presence would take it as missing
  // and keep the 30 of the phase before.
  const rejoined = after(timed, phaseTimeUpdated({seconds: 0, startSeconds: 0, startTime: 2000}))
  expect([KEY_PHASE_TIMER_START_SECONDS(rejoined), KEY_PHASE_TIMER_START_TIME(rejoined)]).toEqual([0, 2000])
})

test('whoever was typing has stopped when their line arrives', () => {
  const typing = (playerId: string) => playerTypingStarted({typing: {playerId, startTime: 1}})
  const chatMessage = new ChatMessage({id: 'a', msg: 'Hello', authorId: 'seer'})
  // Only the author of the line is taken off the list; "wolf" goes on typing.
  const state = after(night, typing('seer'), typing('wolf'), lobbyChatLineAdded({chatMessage}))
  expect(KEY_PLAYERS_TYPING(state).map(({playerId}) => playerId)).toEqual(['wolf'])
})

test('a chat history replaces lines that differ, and keeps own lines on their way', () => {
  // The text equals the id, so the expected lists below can be read as ids.
  const line = (id: string, more: object = {}) => new ChatMessage({id, msg: id, authorId: 'seer', date: 1, ...more})
  // A line shown before it is confirmed. It carries a `preliminaryId`, by which the confirmed line
  // finds it later.
  const own = ChatMessage.createPreliminary('Me?', 'own', true)
  const chat = (state: RootState) => KEY_PUBLIC_CHAT(state).map(({msg}) => msg)
  const chatting = after(
    night,
    publicChatSet({chat: [line('a'), line('b')]}),
    publicChatLineAdded({chatMessage: own}),
    publicChatLineAdded({chatMessage: own}),
  )
  // The same preliminary line was added twice and must stand there once.
  expect(chat(chatting)).toEqual(['a', 'b', 'Me?'])
  // The history has "c" where "b" was and a new "d". It does not know the own line yet, which
  // therefore stays, behind everything else.
  const missed = after(chatting, publicChatSet({chat: [line('a'), line('c'), line('d')]}))
  expect(chat(missed)).toEqual(['a', 'c', 'd', 'Me?'])
  // The lines are new objects with the same content. The state must still be the very same object,
  // so lines have to be compared by what they hold.
  expect(after(missed, publicChatSet({chat: [line('a'), line('c'), line('d')]}))).toBe(missed)
  // The `pId` matches the preliminary line, so the confirmed one takes its place, with the text as
  // it came back, and "f" follows after it.
  const confirmed = after(
    missed,
    publicChatLineAdded({
      chatMessage: ChatMessage.fromObject({id: 'e', msg: 'M**?', pId: own.preliminaryId, authorId: 'own'}),
    }),
    publicChatLineAdded({chatMessage: line('f')}),
  )
  expect(chat(confirmed)).toEqual(['a', 'c', 'd', 'M**?', 'f'])
  // Both lines have the id "count", so the second replaces the first and the last line reads 2.
  const seconds = (left: number) => publicChatLineReplaced({chatMessage: line('count', {msgArgs: {left}})})
  expect(KEY_PUBLIC_CHAT(after(confirmed, seconds(3), seconds(2))).at(-1)!.msgArgs).toEqual({left: 2})
  const again = ChatMessage.createPreliminary('Still me', 'own', true)
  // A replacing line may arrive while an unconfirmed own line is the newest. That one must not be
  // overwritten, whichever message key the counter has.
  for (const msgKey of ['count', 'game-start-countdown']) {
    const counted = publicChatLineReplaced({chatMessage: line(msgKey, {msgKey})})
    expect(chat(after(confirmed, publicChatLineAdded({chatMessage: again}), counted))).toContain('Still me')
  }
})

test('the public chat is filtered by one thing at a time, and the last line takes the filter away', () => {
  const chatting = after(
    night,
    publicChatSet({
      chat: ['It was 1', 'Not 10, but seat5!', 'Never'].map(
        (msg, i) => new ChatMessage({msg, authorId: ['seer', 'wolf', 'seer'][i]}),
      ),
    }),
  )
  // The line that takes the filter away has no text of its own, only a button, so its description
  // is read instead.
  const shown = (filter: object) =>
    publicChatFiltered(after(chatting, publicChatFilterSet(filter))).map(
      ({msg, buttons}) => msg ?? buttons?.[0]?.description,
    )
  // Without a filter the stored list itself comes back, not a copy.
  expect(publicChatFiltered(chatting)).toBe(KEY_PUBLIC_CHAT(chatting))
  // With both given the player wins: neither of the seer's lines contains "not", yet both are
  // shown. The label uses the seat number from 1, so seat index 4 gives 5.
  expect(shown({playerId: 'seer', keyword: 'not'})).toEqual(['It was 1', 'Never', 'Only what 5 SEER has said'])
  // Index 0 is a valid seat and must not count as no filter. It looks for the number 1, which the
  // "10" of the second line does not match.
  expect(shown({mentionedGridIdx: 0})).toEqual(['It was 1', 'Only lines that mention seat 1'])
  // The number may stick to a word, as in "seat5".
  expect(shown({mentionedGridIdx: 4})).toEqual(['Not 10, but seat5!', 'Only lines that mention seat 5'])
  // Even when nothing matches, the last line remains, or the filter could not be taken away from
  // within the chat.
  expect(shown({keyword: 'maybe'})).toEqual(['Only lines with “maybe”'])
})

test('whom the own player cannot harm', () => {
  // Three bonds at once: "somebody" is the own lover, the own player belongs to the sect, and the
  // lurker has joined the werewolves.
  const bound = after(
    night,
    loverPlayerIdsSet({playerIds: ['own', 'somebody']}),
    sectMemberPlayerIdsSet({playerIds: ['own']}),
    convertedLurkerIdsSet({lurkerTeamMapping: {lurker: 'WEREWOLF'}}),
  )
  // Lists, in the order of the players, the ids for which the question is answered with yes.
  const spared = (state: RootState, question: (id: string) => (state: RootState) => boolean) =>
    playersAsArray(state)
      .map(({id}) => id!)
      .filter(id => question(id)(state))
  expect(spared(night, cannotKillTargetCauseOfGameState)).toEqual(['own', 'president', 'gone'])
  // Each bond adds one person to the list above: the sect its leader, the conversion the lurker,
  // love "somebody".
  expect(spared(bound, cannotKillTargetCauseOfGameState)).toEqual([
    'own',
    'leader',
    'lurker',
    'president',
    'somebody',
    'gone',
  ])
  // This variant does not count the dead "gone" as spared, and the converted lurker is missing
  // from it too.
  expect(spared(bound, cannotKillTargetCauseOfGameStateWithoutAlive)).toEqual([
    'own',
    'leader',
    'president',
    'somebody',
  ])
  // Here the fellow werewolf is added, whom the plain question leaves out.
  expect(spared(night, cannotKillTargetCauseOfGameStateOrSameBadTeam)).toEqual(['own', 'wolf', 'president', 'gone'])
  const rows = after(night, gameSettingsSet({gameSettings: new GameSettings({isRowWars: true})}))
  // "stranger" has no seat, so the answer is false for being in another row as well; a negated
  // check for the same row would wrongly give true.
  expect([
    spared(rows, isRowWarsAndPlayerSameRow),
    isRowWarsAndPlayerNotSameRow('seer')(rows),
    isRowWarsAndPlayerNotSameRow('stranger')(rows),
  ]).toEqual([['own', 'wolf'], true, false])
  // With both settings on, the columns count instead: seats 0, 4 and 8 are together, and "wolf" on
  // seat 1 is no longer.
  const columns = after(rows, gameSettingsSet({gameSettings: new GameSettings({isRowWars: true, isGridWars: true})}))
  expect(spared(columns, isRowWarsAndPlayerSameRow)).toEqual(['own', 'seer', 'president'])
})

test('effects hold on their day, and block what they should', () => {
  const can = (state: RootState) => [
    canPerformNightAction(state),
    canPerformNonVillagerKillingNightAction(state),
    canPerformDayAction(state),
  ]
  const day = after(night, phaseChanged({phase: 'day-discussion', day: 2, isAlive: true}))
  expect([can(night), can(day)]).toEqual([
    [true, true, false],
    [false, false, true],
  ])
  // On its day the new moon leaves the general night action and takes the other one.
  expect(can(after(night, dayEffectsSet({newMoon: 2})))).toEqual([true, false, false])
  // The jail on day 2 blocks both night actions.
  expect(can(after(night, dayEffectsSet({newMoon: 1, jailedByJailer: 2})))).toEqual([false, false, false])
  // A concussion without `blockNight` spares the night and takes the day's action on the same day.
  const stone = after(night, playerEffectsSet({concussed: [{playerId: 'own', day: 2}]}))
  expect([can(stone), can(after(stone, phaseChanged({phase: 'day-voting', day: 2})))]).toEqual([
    [true, true, false],
    [false, false, false],
  ])
})

test('a tap votes for whom it can hit, while the vote is open and the own player has one', () => {
  const taps = (state: RootState) =>
    seats.filter(({isPlayerSelectable}) => isPlayerSelectable(state)).map(({index}) => index)
  // Replaces the own player under the same id and seat, so only the role or the given flags differ
  // from `night`.
  const as = (role: typeof SEER, more: object = {}) =>
    after(night, playerSet({player: player('own', 0, {role, ...more})}))
  // The seats of all living players on the board but the own one: "far" and "gone" have none
  // there.
  const others = [1, 4, 5, 6, 8, 9]
  const voting = phaseChanged({phase: 'day-voting', day: 2})
  const tooLate = phaseActionTimeIsOverSet({isOver: true})
  const convention = gameSettingsSet({gameSettings: new GameSettings({assassinsConvention: true})})
  // A werewolf can tap neither the other wolf on seat 1 nor the president on seat 8. For the seer
  // and the sorcerer a tap is no vote at night, and lateness or a new moon takes it from the
  // werewolf too.
  expect(
    [night, as(SEER), as(Roles.SORCERER), after(night, tooLate), after(night, dayEffectsSet({newMoon: 2}))].map(taps),
  ).toEqual([[4, 5, 6, 9], [], [], [], []])
  const day = after(night, voting)
  expect([day, after(day, phaseChanged({phase: 'day-discussion', day: 2})), after(day, tooLate)].map(taps)).toEqual([
    others,
    [],
    [],
  ])
  // A ban on voting holds only on its own day: that of day 1 changes nothing on day 2.
  expect(
    [votingDisabledDaySet({day: 2}), votingDisabledDaySet({day: 1}), dayEffectsSet({butcherFeeding: 2})].map(effect =>
      taps(after(day, effect)),
    ),
  ).toEqual([[], others, []])
  const dead = after(as(SEER, {isAlive: false}), voting)
  const watching = after(as(SEER, {spectate: true}), voting, convention)
  // The convention gives the dead a vote, but not someone who merely watches, even though both are
  // the same seer otherwise.
  expect([dead, after(dead, convention), watching].map(taps)).toEqual([[], others, []])
})

test('marks stand in the order of their days; roses of a snapshot do not fly', () => {
  // "leader" is given first but was marked later, so the ids must come out sorted by day. Only
  // "seer" was marked before the current day 2.
  const marked = after(night, sorcererMarkDaysSet({markDays: {leader: 2, seer: 1}}))
  expect([
    KEY_SORCERER_MARKED_PLAYER_IDS(marked),
    KEY_SORCERER_MARKED_PLAYER_DAYS(marked),
    sorcererMarkedPlayerPreviously(marked),
  ]).toEqual([['seer', 'leader'], {seer: 1, leader: 2}, ['seer']])
  const rose = {fromPlayerId: 'seer', targetPlayerId: 'own', amount: 1}
  // A whole list of roses counts as history; a single one that arrives afterwards turns the flag
  // off again.
  const withRoses = after(night, receivedRosesSet({rosesForPlayer: [rose]}))
  expect([
    KEY_ROSES_ARE_FROM_HISTORY(withRoses),
    KEY_ROSES_ARE_FROM_HISTORY(after(withRoses, rosesForPlayerReceived(rose))),
  ]).toEqual([true, false])
})

test('who stands where in the list of players', () => {
  const ids = (state: RootState) =>
    [playerIdsListPlayersSuicide, playerIdsListPlayersLeftLobby].map(list => list(state))
  // The grid is indexed by seat, with gaps at the empty ones, so the gaps are filtered out only
  // after the index was written down.
  expect(
    playersForGameGrid(night)
      .map((one, i) => one && `${i} ${one.id}`)
      .filter(Boolean),
  ).toEqual(['0 own', '1 wolf', '4 seer', '5 leader', '6 lurker', '8 president', '9 somebody'])
  // The same dead player counts as a suicide in a running game and as someone who left in the
  // lobby, never as both.
  expect([ids(night), ids(after(night, gameStatusSet({status: 'lobby'})))]).toEqual([
    [['gone'], []],
    [[], ['gone']],
  ])
  const playing = playerIdsListPlayersPlaying(night)
  // The seer's record is a new object, but the ids are the same. `toBe` checks that the list stays
  // the same object.
  expect(
    playerIdsListPlayersPlaying(
      after(night, playerSet({player: player('seer', 4, {connectionStatus: 'disconnected'})})),
    ),
  ).toBe(playing)
})

test("an event's picture shows on its day, in its phase, and to the dead only if it says so", () => {
  const overlay = {image: {fileName: 'boss.png', width: 1, height: 1}, day: 2, activePhases: ['night']}
  // Further actions run after the picture is set, so they can kill the own player or take the
  // picture away.
  const shows = (more: object, ...actions: Action[]) =>
    showOverlay(after(night, gridOverlaySet({overlay: EventGridOverlay.fromObject({...overlay, ...more})}), ...actions))
  // No `ownId` is passed: the victim alone is enough to make the own player count as dead.
  const died = victimsAdded({victims: [new Victim({targetPlayerId: 'own', cause: 'WITCH'})]})
  // Day 3 is not the current day, and a picture without phases shows in none. Calling the setter
  // with no payload clears the picture.
  expect([
    shows({}),
    shows({day: 3}),
    shows({activePhases: undefined}),
    shows({}, died),
    shows({activeForDeadPlayers: true}, died),
    shows({}, gridOverlaySet()),
  ]).toEqual([true, false, false, false, true, false])
})

test("the next game starts from nothing, the roles' keys and remembered players included", () => {
  // This key is made long after the slice was loaded, as those of roles can be; clearing must
  // reach it as well.
  const KEY_ROLE = game.key('test-role-uses', 1)
  const used = game.sets('TEST_ROLE_USED', {uses: KEY_ROLE})
  const usedAgain = game.on('TEST_ROLE_USED_AGAIN', slice => update(slice, KEY_ROLE, uses => uses + 1))
  // Counts how often a query is built. Two calls for "seer" build one; after the clearing the
  // remembered one is gone and a second is built, hence 2.
  let changes = 0
  const ofPlayer = forPlayer(id => {
    changes++
    return select([KEY_PLAYERS], players => players[id])
  })
  ofPlayer('seer')
  ofPlayer('seer')
  const over = after(
    night,
    used({uses: 4}),
    usedAgain(),
    gameResultsSet({
      result: new GameResult({status: 'STATUS_GAME_OVER_TIE'}),
      players: KEY_PLAYERS(night),
    }),
  )
  const cleared = after(over, gameStateCleared())
  ofPlayer('seer')
  // The uses were set to 4 and raised by one, which gives 5.
  expect([gameOver(over), KEY_ROLE(over), changes]).toEqual([true, 5, 2])
  // The cleared slice is an empty object, so the 1 and the zombies' voting come from the defaults
  // of their keys.
  expect([gameOver(cleared), KEY_ROLE(cleared), cleared[game.KEY_ROOT], KEY_VOTINGS(cleared).zombies?.id]).toEqual([
    false,
    1,
    {},
    'zombies',
  ])
  // Clearing what is already clear gives back the same state, so nothing that compares states sees
  // a change.
  expect(after(cleared, gameStateCleared())).toBe(cleared)
})
