/** Something that another role has given to the own player, whatever the own role: a shield, a sword, a card. */
import {set, type Query} from '~/base/store'
import {game} from '~/game/state/slice'

interface Names {
  readonly ownsKey: string
  readonly usedKey: string
  readonly receivedAction: string
  readonly usedAction: string
}

export function heldItem({ownsKey, usedKey, receivedAction, usedAction}: Names) {
  const KEY_OWNS = game.key(ownsKey, false)
  const KEY_USED = game.key(usedKey, false)
  const isUsable: Query<boolean> = state => KEY_OWNS(state) && !KEY_USED(state)
  /** 1 or 0, for the button and for an ability's `uses`. */
  const uses: Query<number> = state => (isUsable(state) ? 1 : 0)
  return {
    KEY_OWNS,
    KEY_USED,
    isUsable,
    uses,
    /** A new item replaces a spent one. */
    received: game.on(receivedAction, state => set(set(state, KEY_OWNS, true), KEY_USED, false)),
    setUsed: game.on<{used: boolean}>(usedAction, (state, {used}) => set(set(state, KEY_OWNS, true), KEY_USED, used)),
  }
}
