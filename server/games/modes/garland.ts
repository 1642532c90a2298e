/** A festival's garland hangs at the foot of the chat on the first night, while that part is still empty. */
import {gamePhases} from '~/game/protocol/ids'
import type {Rule} from '../engine/role.ts'

const DAY = 1

export function festivalGarland(picture: string): Rule {
  const overlay = {
    imageBottom: {fileName: `${picture}_bottom.png`, width: 420, height: 90},
    day: DAY,
    phases: [gamePhases.NIGHT],
    renderBelowChat: true,
  }
  return {view: game => (game.day === DAY ? {'event-set-chat-overlay': overlay} : {})}
}
