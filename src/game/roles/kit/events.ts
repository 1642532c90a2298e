/** Helpers for a role's table of server events. */
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {update, type Operation} from '~/base/store'
import {game} from '~/game/state/slice'
import type {Sound} from '~assets/out/sounds'

/** `'bodyguard-protection-used': () => [removeProtection(), playEffect(SOUNDS.BODYGUARD_ATTACKED)]` */
export const playEffect =
  (sound: Sound): Operation =>
  () =>
    void SoundEffectsManager.playEffect(sound)

/** For an event that leaves no state but is announced every time: pass `count` to `<Announcement when>`. */
export function eventCounter(key: string, action: string) {
  const count = game.key(key, 0)
  return {count, happened: game.on(action, state => update(state, count, previous => previous + 1))}
}
