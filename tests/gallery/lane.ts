/** One page that opens rows one after the other. Each row gets a new world at the same address. */
import {fileURLToPath} from 'node:url'
import type {Browser, Page} from 'playwright-core'
import {isRightToLeft} from '~/base/texts/direction'
import type {Gallery} from '~/gallery/main.web'
import type {Finding} from '~/gallery/row'
import type {OpenOptions} from '~/gallery/runner'
import {open} from '../../server/server.ts'
import {World, type WorldOptions} from '../../server/world.ts'
import type {DrivenPage} from './browsers/driven.ts'
import {serveGallery} from './build.ts'
import {serveTunnel} from './tunnel.ts'

declare const gallery: Gallery
declare const seenFields: ReadonlyMap<string, boolean>
const WATCH_FIELDS = fileURLToPath(new URL('../watchFields.js', import.meta.url))

export interface Look extends Pick<OpenOptions, 'dark' | 'language' | 'patienceMs'> {
  readonly width: number
  readonly height: number
  /** Only phones have it: how much larger than usual the system shows texts. */
  readonly textSize?: number
  /** Only phones have it: pictures show the keyboard where there is a field. */
  readonly hasKeyboard?: boolean | undefined
}
interface Visit {
  readonly findings: Finding[]
  readonly texts: string[]
  readonly lastRequestingStep: number | undefined
  readonly picture: Buffer | undefined
}

/** Playwright's own screenshot spends most of its time compressing. */
export async function takePicture(page: Page) {
  // A frame measures and draws itself only once the page is painted.
  if (page.frames().length > 1) await page.waitForTimeout(800)
  if ('takePicture' in page) return (page as unknown as DrivenPage).takePicture()
  const session = await page.context().newCDPSession(page)
  const {data} = await session.send('Page.captureScreenshot', {optimizeForSpeed: true})
  await session.detach()
  return Buffer.from(data, 'base64')
}

export class Lane {
  private page: Page | undefined
  private layout = ''
  private world!: World
  private server: Awaited<ReturnType<typeof open>> | undefined
  private readonly tunnel = serveTunnel(() => this.world)
  private pageFindings: Finding[] = []

  constructor(
    private readonly browser: Browser,
    private readonly worldOptions: WorldOptions = {seed: 7},
  ) {}

  private async renewWorld() {
    const port = this.server ? Number(new URL(this.server.address).port) : 0
    await this.server?.close()
    this.world = new World(this.worldOptions)
    this.server = await open(this.world, port, {rest: serveGallery})
  }

  /** The app chooses its layout when it loads, so another size or direction needs another page. */
  private async prepare({width, height, language}: Pick<Look, 'width' | 'height'> & Partial<Look>) {
    const locale = language && isRightToLeft(language) ? language : 'en-GB'
    const layout = `${width}x${height} ${locale}`
    if (this.layout !== layout) await this.dropPage()
    await this.page?.evaluate(() => gallery.close())
    await this.renewWorld()
    this.pageFindings = []
    if (this.page) return this.page

    const hasTouch = Math.min(width, height) < 500
    const page = await this.browser.newPage({
      viewport: {width, height},
      hasTouch,
      reducedMotion: 'reduce',
      locale,
    })
    page.on('pageerror', error => this.pageFindings.push({kind: 'error', message: `uncaught ${error}`}))
    page.on('response', response => {
      if (response.status() >= 400 && response.request().resourceType() === 'image')
        this.pageFindings.push({kind: 'picture', message: `${response.status()} for ${response.url()}`})
    })
    await page.addInitScript({path: WATCH_FIELDS})
    await page.goto(this.world.address)
    if (!(await page.evaluate(() => 'gallery' in globalThis)))
      throw new Error(`The gallery does not load: ${this.pageFindings.map(({message}) => message).join('; ')}`)
    await page.evaluate(address => gallery.connect(address), (await this.tunnel).address)
    this.layout = layout
    return (this.page = page)
  }

  async list(look: Look) {
    return (await this.prepare(look)).evaluate(() => gallery.list())
  }

  async probeHtmlView(look: Look) {
    return (await this.prepare(look)).evaluate(() => gallery.probeHtmlView())
  }

  /** With `usual`, an earlier visit of the same row, the requests that it made on opening fail. */
  async visit(name: string, look: Look, takesPicture: boolean, usual?: Visit): Promise<Visit> {
    const lastPage = this.page
    const page = await this.prepare(look)
    const options = {...look, failFromStep: usual?.lastRequestingStep}
    const opened = await page.evaluate(([row, how]) => gallery.open(row, how), [name, options] as const)
    if (!opened.hasStarted && page === lastPage) {
      // The last row has left something behind: that is not this row's fault.
      await this.dropPage()
      return this.visit(name, look, takesPicture, usual)
    }
    const picture = takesPicture ? await takePicture(page) : undefined
    const seen = await page.evaluate(texts => gallery.inspect(texts), usual?.texts)
    const afterReturn = usual ? await page.evaluate(() => gallery.comeBack()) : []
    const findings = [...opened.findings, ...seen, ...afterReturn, ...this.pageFindings]
    // After a crash the page cannot be trusted with the next row.
    if (findings.some(({kind}) => kind === 'open')) await this.dropPage()
    return {...opened, picture, findings: findings.filter(({kind}) => !opened.allowed.includes(kind))}
  }

  /** By field of a record or event, whether it has had a value on a page of this lane. */
  readonly fields = new Map<string, boolean>()
  async noteFields() {
    const fields = await this.page?.evaluate(() => [...seenFields]).catch(() => [])
    for (const [field, isSeen] of fields ?? []) this.fields.set(field, isSeen || !!this.fields.get(field))
  }

  async dropPage() {
    await this.noteFields()
    await this.page?.close()
    this.page = undefined
  }
  async close() {
    await this.dropPage()
    await this.server?.close()
    const tunnel = await this.tunnel
    tunnel.close()
  }
}
