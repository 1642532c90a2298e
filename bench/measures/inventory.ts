/*
 * Measures the inventory with 10,000 items in three ways: the longest task of each typical step,
 * how many cells exist compared with those in view, and how many are drawn again for a tap. The
 * steps run in a fixed order within each round, each starting where the one before ended. Cells
 * are counted by a script that stands in for React's devtools hook and is installed before the app
 * loads, because React looks for that hook as it starts. Counting is off during the timed steps,
 * so walking the tree does not add to them.
 */
import type {Page} from 'playwright-core'
import {acceptTerms, button} from '../../tests/page.ts'
import {builtApp} from '../builtApp.ts'
import {longestTask} from '../longestTask.ts'
import type {Measure} from '../run.ts'

const ITEMS = 10_000
const ROUNDS = 3
const LIST = '[data-testid=inventory-items] > div'
const CELL = '[data-testid=inventory-items] [data-testid^=item-]'

/** In the page: how often a cell has been drawn. React reports every commit to this hook, in production builds too. */
declare const drawn: {cells: number}
/**
 * React makes a new props object when a parent draws a cell again and keeps the old one when the
 * cell is skipped. A props object not seen before therefore counts as one drawing. Siblings are
 * walked in a loop and children by recursion.
 */
const COUNT_CELLS = `
  const seen = new WeakSet()
  window.drawn = {cells: 0, isCounting: false}
  const visit = fiber => {
    for (; fiber; fiber = fiber.sibling) {
      const props = fiber.memoizedProps
      if (props?.itemWidthOverwrite && !seen.has(props)) { seen.add(props); drawn.cells++ }
      visit(fiber.child)
    }
  }
  window.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberRoot(_, root) {
      if (drawn.isCounting) visit(root.current)
    },
  }`

const settle = (page: Page) => page.waitForTimeout(600)

/** The cells on the page, in screens' worth. */
const screensOfCells = (page: Page) =>
  page.evaluate(
    ([list, cell]) => {
      const view = document.querySelector(list!)!.getBoundingClientRect()
      const boxes = [...document.querySelectorAll(cell!)].map(node => node.getBoundingClientRect())
      // All cells over those at least partly in view: 60 cells with 20 in view make 3 screens.
      return boxes.length / boxes.filter(({top, bottom}) => bottom > view.top && top < view.bottom).length
    },
    [LIST, CELL],
  )

async function scrollToEnd(page: Page) {
  const list = page.locator(LIST)
  for (let step = 1; step <= 20; step++) {
    // `scrollHeight` is read again at each step, so the last one, 20 / 20, reaches the end even if
    // the list has grown on the way.
    await list.evaluate((node, part) => node.scrollTo(0, node.scrollHeight * part), step / 20)
    await page.waitForTimeout(50)
  }
}

/** Tries on one item after another: the marks of two cells change. */
async function cellsDrawnForTap(page: Page) {
  await button(page, 'Try things on').click()
  // The first commit after this finds every cell's props unseen and counts them all. The first tap
  // takes that up, and the baseline is read after it.
  await page.evaluate('drawn.isCounting = true')
  await page.locator(CELL).nth(1).click()
  await settle(page)
  const before = await page.evaluate(() => drawn.cells)
  await page.locator(CELL).nth(2).click()
  await settle(page)
  const cells = (await page.evaluate(() => drawn.cells)) - before
  // A 0 would pass the limit, though it could just as well mean that the hook no longer recognises
  // a cell.
  if (!cells) throw new Error('No cell was seen being drawn')
  return cells
}

/** The inventory with a large catalogue. Each time is the best of a few visits, each after a reload. */
export const inventory: Measure = async () => {
  const {address, shown, end} = await builtApp({items: ITEMS})
  try {
    const page = await shown.newPage({viewport: {width: 390, height: 844}})
    await page.addInitScript(COUNT_CELLS)
    await page.goto(address)
    await button(page, 'Decline all').click()
    await acceptTerms(page)
    await button(page, 'Play as Maren').click()
    await button(page, 'Inventory').waitFor()

    const steps: Record<string, () => Promise<unknown>> = {
      opening: () =>
        button(page, 'Inventory')
          .click()
          .then(() => page.locator(CELL).first().waitFor()),
      'changing category': () => page.getByTestId('category-HAIR').click(),
      async filtering() {
        await button(page, 'Filter and sort').click()
        await page.getByRole('checkbox', {name: 'Only new items'}).click()
        await button(page, 'OK').click()
        // Ends the step with all items shown, so that the scroll after it has a long list again.
        await button(page, 'Show all items').click()
      },
      'scrolling to the end': () => scrollToEnd(page),
    }
    const times = new Map<string, number>()
    for (let round = 0; round < ROUNDS; round++) {
      await page.reload()
      await button(page, 'Inventory').waitFor()
      // The game's code comes a while after home.
      await page.waitForTimeout(3000)
      for (const [name, step] of Object.entries(steps)) {
        const time = await longestTask(page, () => step().then(() => settle(page)))
        // The first round has no earlier time, and Infinity lets its own stand.
        times.set(name, Math.min(time, times.get(name) ?? Infinity))
      }
    }
    // Halfway down, cells can be kept both above and below the view, which at either end they
    // could not.
    await page.locator(LIST).evaluate(node => node.scrollTo(0, node.scrollHeight / 2))
    await settle(page)
    const screens = await screensOfCells(page)
    await page.getByTestId('category-HAT').click()
    return [
      ...[...times].map(([name, value]) => ({
        what: `inventory of ${ITEMS}, longest task: ${name}`,
        value,
        unit: 'ms',
        limit: 50,
      })),
      {what: 'inventory cells that exist at a time', value: screens, unit: 'screens', limit: 3},
      {what: 'inventory cells drawn again for a tap', value: await cellsDrawnForTap(page), unit: 'cells', limit: 2},
    ]
  } finally {
    await end()
  }
}
