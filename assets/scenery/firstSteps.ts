import {composeAvatar, itemNamed} from '../avatars/compose'
import {smilingAvatar} from '../avatars/random'

const neighbours = [smilingAvatar('Rurik', 'MALE'), smilingAvatar('Mirela', 'FEMALE'), smilingAvatar('Quill', 'MALE'), smilingAvatar('Dagny', 'FEMALE')]
const asleep = {avatarEyesId: itemNamed('EYES', 'Sleepy'), avatarMouthId: itemNamed('MOUTH', 'Small smile')}

/** The four neighbours of the first steps, by day and at night. The first is the werewolf, who does not sleep. */
export const firstStepsPictures: Record<string, () => string> = Object.fromEntries(
  neighbours.flatMap((look, seat) => [
    [`first_steps_day_${seat}`, () => composeAvatar(look)],
    [`first_steps_night_${seat}`, () => composeAvatar(seat ? {...look, ...asleep} : look)],
  ]),
)
