/** One death in a game. */
import {isPlain, record, text} from '~/base/record'
import {killedCauses} from '~/game/protocol/ids'
import {role} from '~/roles/records/all'

export class Victim extends record({playerIdCause: text, targetPlayerId: text, targetPlayerRole: role, cause: text}) {
  /** From what the server says about several deaths at once. */
  static fromJsonArray(json: string) {
    const event: unknown = JSON.parse(json)
    return Victim.fromObjectArray(isPlain(event) ? event.victims : undefined)
  }
  override toString() {
    return JSON.stringify(this.toObject())
  }
}

/** Each way to die has a scene over the seat, all of one length. */
export const ANIMATED_KILLING_CAUSES: readonly string[] = Object.values(killedCauses)
const DEATH_IN_MS = 2000
export const getAnimationDurationForCause = (cause: string | undefined) =>
  cause !== undefined && ANIMATED_KILLING_CAUSES.includes(cause) ? DEATH_IN_MS : 0
