/** The order of a night as the local games play it, for the questions and answers. */
import {signedIn} from './signedIn.ts'

/**
 * Holds fixed texts on how a night and a day run, built once at load and handed out by the single
 * route under `/core`. Nothing here is derived from the game engine, so a change to the order of
 * play there has to be repeated in these texts by hand.
 */
const line = (roleId: string, description: string) => ({roleId, description})
const entries = [
  {
    title: 'What happens in a night',
    description:
      'Whoever dies tonight has still acted: nobody is saved by being faster. First come all who protect, then the werewolves, then everybody else who kills.',
    roles: [
      line('jailer', 'The prisoner is locked up. They can do nothing, and nobody gets at them but the jailer.'),
      line('doctor', 'Doctor, bodyguard and witch protect their players.'),
      line(
        'werewolf',
        'The werewolves attack whoever got most of their votes. With as many votes for several, chance decides.',
      ),
      line('medium', 'Then the jailer may execute the prisoner, and the medium brings somebody back to life.'),
      line('serial-killer', 'The witch and the serial killer strike last.'),
    ],
  },
  {
    title: 'Who protects from what',
    description: '',
    roles: [
      line('doctor', 'The doctor and the witch save their player from any attack of that night.'),
      line('bodyguard', 'The bodyguard takes the blow. The first one is survived, the second one is not.'),
    ],
  },
  {
    title: 'What happens by day',
    description: 'Shots, holy water and revelations count at once. The vote comes last.',
    roles: [],
  },
]
/**
 * The handler looks at neither the player nor the world. The same object goes into each answer, so
 * `entries` must not be changed after loading.
 */
export const gameLogicRoutes = signedIn('/core', {GET: {'/roles/gameLogicInfo': () => ({entries})}})
