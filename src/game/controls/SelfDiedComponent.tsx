import {useEffect, useRef} from 'react'
import {StyleSheet} from 'react-native'
import {hideAllModals} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {DIALOGS_TO_READ, MODAL_REPORT_PLAYER} from '~/game/dialogIds'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {setting} from '~/settings/state'
import {Motion} from '~/ui/animation/Motion'
import type {Mover} from '~/ui/sharedProps'
import {painted} from '~/ui/webStyle'
import {SOUNDS} from '~assets/out/sounds'

/** The moment of the own death: the music changes, what was being asked is taken away, and the screen flashes red for those who like it. */
export function SelfDiedComponent() {
  const dispatch = useDispatch()
  const isAlive = useQuery(selfIsAlive)
  const wasAlive = useRef(isAlive)
  const flashes = useQuery(setting('showRedFlashOnOwnDeath'))
  const layer = useRef<Mover>(null)
  useEffect(() => {
    const hasDied = wasAlive.current && !isAlive
    wasAlive.current = isAlive
    if (!hasDied) return
    void SoundEffectsManager.startMusic(SOUNDS.MUSIC_GAME_SELF_DEAD)
    dispatch(hideAllModals({except: [...DIALOGS_TO_READ, MODAL_REPORT_PLAYER]}))
    let isHere = true
    const flash = async () => {
      for (const [name, duration] of [
        ['fadeIn', 300],
        ['glow', 1800],
        ['fadeOut', 300],
      ] as const)
        if (isHere) await layer.current?.play(name, {duration})
    }
    void flash()
    return () => {
      isHere = false
    }
  }, [isAlive, dispatch])
  return flashes ? <Motion ref={layer} style={styles.layer} testID="self-died" /> : null
}
const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    inset: 0,
    zIndex: 9999,
    pointerEvents: 'none',
    opacity: 0,
    // From the edges inwards: the banner in the middle stays readable.
    ...painted('radial-gradient(ellipse at 50% 40%, #8b000000 30%, #8b0000dd 100%)'),
  },
})
