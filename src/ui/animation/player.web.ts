/*
 * Fetches a Lottie animation and plays it as SVG inside a given element. The controls exist before
 * the file does: they note what is wanted in shared variables, and `follow` carries these over to
 * the item once there is one. An observer adds whether the element is in view, so playing needs
 * both the wish and visibility. Failed loads are tried again until one succeeds, the pauses run
 * out or the player is released.
 */
import type {AnimationItem} from 'lottie-web'
import {timeout} from '~/base/loads'
import {device} from '~/platform/current'
import {RETRY_PAUSES_MS} from '~/ui/retryPauses'
import type {VectorAnimationHandle, VectorAnimationProps} from '~/ui/animation/sharedProps'

const FIT = {contain: 'xMidYMid meet', cover: 'xMidYMid slice', stretch: 'none'} as const

/** A `.lottie` file is a zip with the animation inside. */
async function read(uri: string): Promise<object> {
  const answer = await fetch(uri)
  if (!answer.ok) throw new Error(`${answer.status} for the animation ${uri}`)
  const bytes = new Uint8Array(await answer.arrayBuffer())
  // Zip files begin with the letters PK, 0x50 and 0x4b. The content decides here, not the ending
  // of the address.
  const isZip = bytes[0] === 0x50 && bytes[1] === 0x4b
  if (!isZip) return JSON.parse(new TextDecoder().decode(bytes))
  const {strFromU8, unzipSync} = await import('fflate')
  // Accepts JSON files directly inside `a/` or `animations/`; a manifest at the top level or a
  // file in a deeper folder is skipped, and the first match is played.
  const files = unzipSync(bytes, {filter: ({name}) => /^a(nimations)?\/[^/]+\.json$/.test(name)})
  const first = Object.values(files)[0]
  if (!first) throw new Error(`No animation in ${uri}`)
  return JSON.parse(strFromU8(first))
}

export interface Player extends VectorAnimationHandle {
  setSpeed(speed: number): void
  setLoop(loop: boolean): void
  release(): void
}

/** Takes orders at once and follows them when the file has come. It stands still while nobody can see it. */
export function openPlayer(
  place: HTMLElement,
  uri: string,
  fit: NonNullable<VectorAnimationProps['resizeMode']>,
  onFailed: () => void,
): Player {
  let item: AnimationItem | undefined
  let released = false
  let seen = true
  let playing = false
  let loop = false
  let speed = 1
  let direction = 1

  const backwards = () => speed * direction < 0
  // Just short of the total: 60 frames give 59.99. Like `isAt`, this may only be called once the
  // item exists.
  const lastFrame = () => item!.totalFrames - 0.01
  const isAt = (frame: number) => Math.abs(item!.currentFrame - frame) < 0.5

  function follow() {
    if (!item) return
    item.loop = loop
    // The sign travels separately: speed -2 with direction 1 becomes speed 2 and direction -1.
    item.setSpeed(Math.abs(speed))
    item.setDirection(backwards() ? -1 : 1)
    if (playing && seen) item.play()
    else item.pause()
  }
  /** From here it plays; when it already stands at its end, from the start. */
  function play() {
    playing = true
    if (!item) return
    if (device.reducedMotion) return showEnd()
    // Of 60 frames, forwards at about 59 starts over from 0, and backwards at about 0 jumps to
    // 59.99. Anywhere else it continues from where it stands.
    if (isAt(backwards() ? 0 : item.totalFrames - 1)) item.goToAndStop(backwards() ? lastFrame() : 0, true)
    follow()
  }
  /** For those who want no motion: only what comes of it. */
  function showEnd() {
    playing = false
    item!.goToAndStop(backwards() ? 0 : lastFrame(), true)
  }

  const watcher = new IntersectionObserver(entries => {
    seen = entries.at(-1)!.isIntersecting
    follow()
  })

  async function open() {
    const [animationData, {default: lottie}] = await Promise.all([
      read(uri),
      import('lottie-web/build/player/lottie_light'),
    ])
    // A release during the loading finds no item to destroy, so none may be created afterwards.
    if (released) return
    item = lottie.loadAnimation({
      container: place,
      renderer: 'svg',
      loop,
      autoplay: false,
      animationData,
      rendererSettings: {preserveAspectRatio: FIT[fit]},
    })
    item.addEventListener('complete', () => {
      // Without this, `follow` would start a finished animation again as soon as it scrolls back
      // into view.
      playing = false
    })
    item.goToAndStop(backwards() ? lastFrame() : 0, true)
    watcher.observe(place)
    // Makes up for a `play` that was called while the file was still loading.
    if (playing) play()
  }
  /** Whoever shows something else after a failure releases the player. */
  async function openWithRetries() {
    // The trailing `undefined` adds a last try without a pause after it: three pauses would mean
    // four tries. `onFailed` is called after each failed one, not just the last.
    for (const pause of [...RETRY_PAUSES_MS, undefined]) {
      try {
        // The `await` matters: a bare `return open()` would let the rejection slip past this
        // `catch`.
        return await open()
      } catch {
        if (!released) onFailed()
      }
      if (pause) await timeout(pause)
      if (released) return
    }
  }
  void openWithRetries()

  return {
    play,
    pause() {
      playing = false
      follow()
    },
    reset() {
      playing = false
      item?.goToAndStop(backwards() ? lastFrame() : 0, true)
    },
    setDirection(value) {
      direction = value
      follow()
    },
    setSpeed(value) {
      speed = value
      follow()
    },
    setLoop(value) {
      loop = value
      follow()
    },
    release() {
      released = true
      watcher.disconnect()
      item?.destroy()
      item = undefined
    },
  }
}
