/*
 * Checks roles that show a role to others or strike once by day, and above all who learns what and
 * when. Most cases compare what seat 5, an uninvolved player, knows before and after the power is
 * used. The phase matters throughout: discussion and voting are separate steps of a day, and a
 * power allowed in one may be refused in the other. Several cases use a power twice to prove that
 * it is spent.
 */
import {expect} from 'vitest'
import {ruleCase} from '../ruleCase.ts'

ruleCase("the revealed mayor's vote counts twice", 'werewolf mayor', t => {
  // The mayor reveals after voting, and the vote already cast still doubles: four voters give five
  // votes.
  t.voting().vote(1, 5).vote(2, 5).vote(3, 5).vote(4, 5).act(1, 'mayor-reveal').night().dead(5)
})

ruleCase("the nutcracker's march spares a villager, on that day only", 'werewolf nutcracker', t => {
  // The march is public, so seat 5 learns the role, and the vote on seat 3 then kills nobody. It
  // cannot be repeated the next day.
  t.day().act(1, 'nutcracker-reveal').knows(5, 1, 'nutcracker').lynch(3).dead()
  t.day().refuses(1, 'nutcracker-reveal').lynch(3).dead(3)
})
ruleCase("the nutcracker's march does not spare a werewolf", 'werewolf nutcracker werewolf', t => {
  t.day().act(1, 'nutcracker-reveal').lynch(0).dead(0)
})

ruleCase(
  'the pacifists reveal one role to everybody, after the first discussion',
  'wolf-pacifist pacifist werewolf seer',
  t => {
    // Revealing is refused in the discussion and allowed in the voting. Without flags the result
    // reaches the whole table.
    t.day().refuses(1, 'pacifist-reveal', 2).voting().act(1, 'pacifist-reveal', 2).knows(5, 2, 'werewolf')
    // The two pacifist roles have separate uses: the pacifist's is spent, while the wolf pacifist
    // can still show seat 3.
    t.refuses(1, 'pacifist-reveal', 3).refuses(0, 'wolf-pacifist-reveal', 2)
    t.act(0, 'wolf-pacifist-reveal', 3).knows(5, 3, 'seer')
  },
  {flags: {}},
)
ruleCase('where reveals are private, only the pacifist learns the role', 'werewolf pacifist', t => {
  t.voting().act(1, 'pacifist-reveal', 0).knows(1, 0, 'werewolf').knows(5, 0, undefined)
  t.told('game-revealed-players', [1], {byAbility: ['p0']})
})

ruleCase("the loudmouth's last choice is revealed on their death", 'werewolf loudmouth seer', t => {
  // The choice may change by day or night, and a later one replaces the earlier: seat 0 is
  // revealed on the death, seat 2 is not.
  t.refuses(1, 'loudmouth-select', 2).day().act(1, 'loudmouth-select', 2).night().act(1, 'loudmouth-select', 0)
  t.day().knows(5, 0, undefined).bite(1).knows(5, 0, 'werewolf').knows(5, 2, undefined)
})

ruleCase('the bell reveals two roles at dawn, once', 'werewolf bellringer seer', t => {
  // Both names are taken in during the second night, but nobody learns the roles until the
  // morning.
  t.refuses(1, 'bellringer-select', 0).night().act(1, 'bellringer-select', 0).act(1, 'bellringer-select', 2)
  t.knows(5, 0, undefined).day().knows(5, 0, 'werewolf').knows(5, 2, 'seer').night().refuses(1, 'bellringer-select', 3)
})

ruleCase('a prayer for a victim of the night grants one protection', 'werewolf prayer', t => {
  // Protecting is refused until a prayer has come true. The answered prayer must then be used
  // first, so a new one is refused.
  t.refuses(1, 'prayer-protect', 3).act(1, 'prayer-pray', 2).bite(2).night().refuses(1, 'prayer-pray', 3)
  t.act(1, 'prayer-protect', 3).bite(3).dead(2).night().refuses(1, 'prayer-protect', 3)
})
ruleCase('a prayer for the one voted out grants one reveal', 'werewolf prayer', t => {
  // A vote earns a reveal and not a kill, and the reveal becomes usable the next day.
  t.act(1, 'prayer-pray', 2).lynch(2).refuses(1, 'prayer-reveal', 0).day().refuses(1, 'prayer-kill', 0)
  t.act(1, 'prayer-reveal', 0).knows(5, 0, 'werewolf').refuses(1, 'prayer-reveal', 3)
})
ruleCase('a prayer for somebody killed by day grants one kill', 'werewolf prayer gunner', t => {
  // The shot fulfils the prayer at once, so the kill works in the same voting phase.
  t.act(1, 'prayer-pray', 3).voting().act(2, 'gunner-shoot', 3).act(1, 'prayer-kill', 4).dead(3, 4)
  t.refuses(1, 'prayer-kill', 5)
})
ruleCase('the prayer’s kill does not reach into the jail', 'werewolf prayer gunner jailer', t => {
  t.act(1, 'prayer-pray', 4).voting().act(2, 'gunner-shoot', 4).act(3, 'jailer-select', 5).night()
  // The kill is accepted, but seat 5 is in jail and survives.
  t.act(1, 'prayer-kill', 5).dead(4)
})
ruleCase('a prayer holds until the next night only', 'werewolf prayer', t => {
  // The prayer was made on the first night and the bite came on the second, so it earns nothing.
  t.act(1, 'prayer-pray', 2).night().bite(2).sees(1, 'prayer-state', {canProtect: false})
})

ruleCase(
  "the shadow doubles the pack's votes and hides all, and is secret until the voting",
  'shadow-wolf werewolf',
  t => {
    const toggle = 'shadow-wolf-double-votes'
    // Three commands switch the power on, off and on again. The empty list means that nobody is
    // told during the discussion.
    t.day().act(0, toggle).act(0, toggle).act(0, toggle).told('game-day-effects', [])
    t.voting().refuses(0, toggle).vote(0, 8).vote(1, 8).vote(2, 8)
    // Seat 5 can see who has voted, but the empty lists hide whom they chose. Doubled, the two
    // werewolves' votes and the one from seat 2 make five.
    expect(t.game.snapshot('p5')['game-votes']!.votings!['day-village']).toEqual({p0: [], p1: [], p2: []})
    t.night().dead(8).day().refuses(0, toggle)
  },
)

ruleCase(
  'the illusionist kills all the deluded during a discussion, and wins alone',
  'illusionist',
  t => {
    // Killing is refused in the voting, and a deluded player cannot be deluded again.
    t.act(0, 'illusionist-delude', 1).voting().refuses(0, 'illusionist-kill')
    t.night().refuses(0, 'illusionist-delude', 1).act(0, 'illusionist-delude', 2)
    // Delusion alone kills nobody, as the empty list in the morning shows. The kill then takes
    // both others at once and leaves the illusionist alone.
    t.day().dead().act(0, 'illusionist-kill').dead(1, 2).won('ILLUSIONIST', 0)
  },
  {seats: 3},
)
