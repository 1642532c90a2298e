/** What React has drawn since it was last asked: which components, and on how many seats. Imported before React, which looks for the hook only once. */
interface Fiber {
  readonly type?: {readonly name?: string; readonly displayName?: string} | string | null
  readonly flags: number
  readonly alternate: Fiber | null
  readonly child: Fiber | null
  readonly sibling: Fiber | null
  readonly memoizedProps?: {readonly index?: number}
}
interface Hook {
  onCommitFiberRoot?: (id: number, root: {readonly current: Fiber}, ...rest: unknown[]) => void
}

const PERFORMED_WORK = 1
const SEAT = 'BoardSeat'
let components = new Map<string, number>()
let seats = new Set<number>()

function visit(fiber: Fiber, seat: number | undefined) {
  const {type, alternate, flags, child, memoizedProps} = fiber
  const name = typeof type === 'function' ? (type as {name?: string}).name : undefined
  const here = name === SEAT ? memoizedProps?.index : seat
  if (name && flags & PERFORMED_WORK) {
    components.set(name, (components.get(name) ?? 0) + 1)
    if (here !== undefined) seats.add(here)
  }
  // What React has passed over keeps its old children.
  if (!alternate || alternate.child !== child)
    for (let next = child; next; next = next.sibling) if (next !== next.alternate) visit(next, here)
}

const page = globalThis as {__REACT_DEVTOOLS_GLOBAL_HOOK__?: Hook}
const hook: Hook = (page.__REACT_DEVTOOLS_GLOBAL_HOOK__ ??= {
  supportsFiber: true,
  renderers: new Map(),
  inject: () => 1,
  onCommitFiberUnmount() {},
  onScheduleFiberRoot() {},
  checkDCE() {},
} as Hook)
const before = hook.onCommitFiberRoot
hook.onCommitFiberRoot = (id, root, ...rest) => {
  visit(root.current, undefined)
  before?.call(hook, id, root, ...rest)
}

export function takeRenders() {
  const taken = {seats: [...seats].sort((a, b) => a - b), components: Object.fromEntries(components)}
  components = new Map()
  seats = new Set()
  return taken
}
