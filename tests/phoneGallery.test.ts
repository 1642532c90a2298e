/**
 * Opens every row of the gallery once on a phone, so that a screen or dialog that only works in a browser is found.
 * `ROWS=settings` opens only those whose names match.
 */
import {execFile, fork, type ChildProcess} from 'node:child_process'
import {availableParallelism} from 'node:os'
import {promisify} from 'node:util'
import {expect, onTestFinished, test} from 'vitest'

const BUNDLE = '.cache/phone-gallery.js'
const MAX_LANES = 8
const ROWS_WORTH_A_LANE = 20

const buildBundle = () =>
  promisify(execFile)(process.execPath, [
    ...'scripts/phones.mjs export:embed --platform android --dev false --minify false'.split(' '),
    ...`--entry-file src/gallery/phoneMain.ts --bundle-output ${BUNDLE}`.split(' '),
  ])

const nextReply = (lane: ChildProcess) =>
  new Promise<string[]>((resolve, reject) => {
    const onExit = () => reject(new Error('A phone has crashed'))
    lane.once('exit', onExit).once('message', reply => {
      lane.off('exit', onExit)
      resolve(reply as string[])
    })
  })

function visit(lane: ChildProcess, name: string) {
  lane.send(name)
  return nextReply(lane)
}

async function startLane() {
  const lane = fork('tests/phones/galleryLane.ts', [BUNDLE], {
    execArgv: ['--import', 'tsx'],
    env: {...process.env, TSX_TSCONFIG_PATH: 'tsconfig.server.json'},
  })
  onTestFinished(() => void lane.kill())
  return {lane, names: await nextReply(lane)}
}

test('every row of the gallery opens on a phone, without an error, a faulty text or a broken picture', async () => {
  await buildBundle()
  const first = await startLane()
  const waiting = first.names.filter(name => name.match(process.env.ROWS ?? ''))
  expect(waiting).not.toEqual([])
  const laneCount = Math.min(MAX_LANES, availableParallelism(), Math.ceil(waiting.length / ROWS_WORTH_A_LANE))
  const lanes = [first, ...(await Promise.all(Array.from({length: laneCount - 1}, startLane)))]

  const suspects: string[] = []
  await Promise.all(
    lanes.map(async ({lane}) => {
      for (let name = waiting.shift(); name; name = waiting.shift()) {
        const findings = await visit(lane, name)
        if (!findings.length) continue
        console.warn('To be opened again:', findings)
        suspects.push(name)
      }
    }),
  )
  // With every lane busy a row can run out of patience, so findings count only if a second opening has them too.
  const confirmed: string[] = []
  for (const name of suspects) confirmed.push(...(await visit(first.lane, name)))
  expect(confirmed).toEqual([])
}, 1_200_000)
