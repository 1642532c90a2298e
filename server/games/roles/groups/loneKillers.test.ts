/*
 * Plays short scripted games around roles that kill on their own, and checks deaths, refusals and
 * winners. The roles string fills the seats from 0, so its first word is player p0. A game opens
 * in the first night, and a script runs as one chain: act and vote make moves, refuses expects a
 * move to be turned down, and night, day and voting move the game on. The seats given to dead are
 * the whole list of dead so far, not just the latest ones.
 */
import {ruleCase} from '../ruleCase.ts'

/**
 * The seats are passed apart from the centre and the rotation, so a case can also send a set that
 * does not fit them.
 */
const bombs = (gridIdx: number, rotation: number, ...seats: number[]) => ({
  gridIdx,
  rotation,
  playerIds: seats.map(seat => `p${seat}`),
})

ruleCase(
  'the serial killer wins as the last one alive',
  'serial-killer werewolf',
  t => {
    // Killing seat 1 leaves two alive, which is not yet a win. The second kill leaves seat 0
    // alone.
    t.vote(0, 1, 'serial-killer').day().won(undefined).night().vote(0, 2, 'serial-killer').day().won('SERIAL_KILLER', 0)
  },
  {seats: 3},
)
ruleCase('the arsonist douses two a night, or burns all in spite of guards', 'arsonist werewolf doctor', t => {
  // Nobody is doused yet, so there is nothing to ignite. The third douse of the night goes over
  // the limit of two.
  t.refuses(0, 'arsonist-ignite')
    .act(0, 'arsonist-douse', 3)
    .act(0, 'arsonist-douse', 4)
    .refuses(0, 'arsonist-douse', 5)
  // Seat 3 is still doused from the night before. Dousing seat 5 uses this night's move, so
  // igniting has to wait.
  t.night().refuses(0, 'arsonist-douse', 3).act(0, 'arsonist-douse', 5).refuses(0, 'arsonist-ignite')
  // Three doused players are alive until the fire, and then die together, seat 3 in spite of the
  // doctor.
  t.night()
    .dead()
    .act(0, 'arsonist-ignite')
    .refuses(0, 'arsonist-douse', 6)
    .act(2, 'doctor-protect', 3)
    .day()
    .dead(3, 4, 5)
})
ruleCase('a jailed player is not doused', 'arsonist werewolf', t => {
  // The move itself is accepted and just has no effect, as the empty dosed list shows in the
  // morning.
  t.effect(3, {guard: 'away'}).act(0, 'arsonist-douse', 3).day().sees(0, 'arsonist-state', {dosed: []})
})
ruleCase('bombs lie in a line, and go off a night later', 'bomber werewolf', t => {
  // Consecutive seat numbers are not enough: 3, 4, 5 around 4 is refused, while 4, 5, 6 around 5
  // with the same rotation is accepted below.
  t.refuses(0, 'bomber-place-bombs', bombs(4, 2, 3, 4, 5)).refuses(0, 'bomber-place-bombs', bombs(4, 0, 0, 4))
  t.act(0, 'bomber-place-bombs', bombs(5, 2, 4, 5, 6))
    .day()
    .dead()
  t.sees(0, 'bomber-bombs-active', {playerIds: ['p4', 'p5', 'p6'], explosionDay: 2})
  // No new bombs can be laid while the old ones wait. After they go off on day 2, laying works
  // again.
  t.night()
    .refuses(0, 'bomber-place-bombs', bombs(2, 0, 2))
    .day()
    .dead(4, 5, 6)
  t.night().act(0, 'bomber-place-bombs', bombs(2, 0, 2))
})
ruleCase('the cannibal saves up hunger', 'cannibal werewolf', t => {
  // Hunger is 1 on the first night, so a second victim is refused. Naming seat 2 again takes the
  // choice back, and the unused hunger carries over.
  t.act(0, 'cannibal-eat', 2).refuses(0, 'cannibal-eat', 3).act(0, 'cannibal-eat', 2).night().dead()
  // Two meals are now saved up, and the third is refused. Eating both and gaining one for the new
  // day leaves eatCount at 1.
  t.act(0, 'cannibal-eat', 2).act(0, 'cannibal-eat', 3).refuses(0, 'cannibal-eat', 4).day().dead(2, 3)
  t.sees(0, 'cannibal-state', {eatCount: 1, targets: []})
})
ruleCase('the siren sings or drowns, two a night', 'siren werewolf', t => {
  // The first night accepts three songs and refuses the fourth.
  for (const seat of [2, 3, 4]) t.act(0, 'siren-entrance', seat)
  t.refuses(0, 'siren-entrance', 5)
    .refuses(0, 'siren-drown', 2)
    .night()
    .told('siren-self-enchanted', [2, 3, 4], {day: 1})
  // A chosen song blocks drowning until it is taken back by naming seat 5 again. From then on the
  // chosen drowning blocks singing in the same way.
  t.act(0, 'siren-entrance', 5).refuses(0, 'siren-drown', 2).act(0, 'siren-entrance', 5)
  t.act(0, 'siren-drown', 2).refuses(0, 'siren-entrance', 5).act(0, 'siren-drown', 3).refuses(0, 'siren-drown', 4)
  t.night().dead(2, 3).night().act(0, 'siren-drown', 4).day().dead(2, 3, 4)
})
ruleCase(
  'under the older rules the siren drowns after singing, within two nights',
  'siren werewolf',
  t => {
    // A song from an earlier night is not enough: the siren must first sing again in the current
    // night.
    t.act(0, 'siren-entrance', 2).night().refuses(0, 'siren-drown', 2)
    // Seat 3 is enchanted on night 2. By night 5 that song is too old, so drowning seat 3 is
    // refused even after a fresh song.
    t.act(0, 'siren-entrance', 3).act(0, 'siren-drown', 2).night().dead(2).night().night()
    t.act(0, 'siren-entrance', 4).refuses(0, 'siren-drown', 3)
  },
  {flags: {}},
)
ruleCase('meteors on a villager kill the astronomer too', 'astronomer astronomer werewolf werewolf', t => {
  // Seat 0 hits a werewolf and lives, while seat 1 hits seat 4 of the village and dies with them.
  t.refuses(0, 'astronomer-meteor-shower', 2).night().act(0, 'astronomer-meteor-shower', 2)
  t.refuses(0, 'astronomer-meteor-shower', 3).act(1, 'astronomer-meteor-shower', 4).day().dead(1, 2, 4)
})
ruleCase('under a new moon only the village kills, for one night', 'astronomer werewolf headless-horseman witch', t => {
  t.day().act(0, 'astronomer-new-moon').refuses(0, 'astronomer-new-moon').night()
  // The pack and the horseman are held back, but the witch's kill goes through. The night after,
  // both attacks work again.
  t.refuses(1, 'game-vote', {voting: 'werewolves', targetPlayerId: 'p4'})
  t.refuses(2, 'headless-horseman-select', 5).act(3, 'witch-kill', 6).night().dead(6)
  t.act(2, 'headless-horseman-select', 5).bite(4).dead(4, 5, 6)
})
ruleCase('the blight kills the marked at once, or by the next morning', 'blight werewolf', t => {
  t.act(0, 'blight-infect', 2).night().told('blight-self-infected', [2]).refuses(0, 'blight-infect', 2)
  // Without a mark there is nobody to kill, and a player who is not infected cannot be marked.
  t.act(0, 'blight-infect', 3).day().refuses(0, 'blight-kill').refuses(0, 'blight-mark-to-kill', 4)
  t.act(0, 'blight-mark-to-kill', 2).act(0, 'blight-kill').dead(2)
  // The mark on seat 3 is not used during the discussion, and killing is refused in the voting, so
  // the death comes by the next morning.
  t.act(0, 'blight-mark-to-kill', 3).voting().refuses(0, 'blight-kill').day().dead(2, 3)
})
ruleCase("the blight's mark does not follow a changed target", 'blight werewolf', t => {
  // Moving the infection to seat 3 drops the mark on seat 2, and moving it back does not restore
  // the mark. Nobody dies.
  t.act(0, 'blight-infect', 2)
    .act(0, 'blight-mark-to-kill', 2)
    .act(0, 'blight-infect', 3)
    .act(0, 'blight-infect', 2)
    .day()
    .dead()
})
