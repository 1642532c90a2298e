/**
 * A script for the page: after `startCounting()`, `drawn.rows` counts the renders of components whose `props` meet the
 * condition. React reports every commit to this hook, in production builds too.
 */
export const countRenders = (condition: string) => `
  const seen = new WeakSet()
  window.drawn = {rows: 0, isCounting: false}
  const visit = fiber => {
    for (; fiber; fiber = fiber.sibling) {
      const props = fiber.memoizedProps
      if (props && typeof props === 'object' && ${condition} && !seen.has(props)) { seen.add(props); drawn.rows++ }
      visit(fiber.child)
    }
  }
  window.startCounting = () => { visit(rootFiber); drawn = {rows: 0, isCounting: true} }
  window.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot(_, root) {
      window.rootFiber = root.current
      if (drawn.isCounting) visit(root.current)
    },
  }`
