/** Browsers other than Chromium, with those parts of Playwright's interface that a `Lane` uses. */
import {setTimeout as sleep} from 'node:timers/promises'
import type {Browser, Page} from 'playwright-core'
import {openFirefox} from './firefox.ts'
import {openWebKit} from './webkit.ts'

export interface Opening {
  readonly width: number
  readonly height: number
  readonly hasTouch: boolean
  readonly locale: string
  /** For errors that nothing on the page catches. */
  onError(message: string): void
}
export interface DrivenPage {
  goto(url: string): Promise<unknown>
  /** Evaluates an expression, waits for its promise, and gives the result as JSON. */
  run(expression: string): Promise<string | undefined>
  takePicture(): Promise<Buffer>
  close(): Promise<void>
}

export const otherBrowsers = {firefox: openFirefox, webkit: openWebKit}
export type OtherBrowser = keyof typeof otherBrowsers

type Options = NonNullable<Parameters<Browser['newPage']>[0]>

/** Each page has a process of its own: size, language and touch are settings of the whole browser. */
export function startOther(name: OtherBrowser): Browser {
  async function newPage({viewport, hasTouch = false, locale = 'en-GB'}: Options) {
    const listeners = new Set<(message: string) => void>()
    const driven = await otherBrowsers[name]({
      ...viewport!,
      hasTouch,
      locale,
      onError: message => listeners.forEach(listener => listener(message)),
    })
    return {
      ...driven,
      on(event: string, listener: (message: string) => void) {
        if (event === 'pageerror') listeners.add(listener)
      },
      async evaluate(run: Function, argument?: unknown) {
        const text = await driven.run(`(${run})(${JSON.stringify(argument) ?? ''})`)
        return text === undefined ? undefined : JSON.parse(text)
      },
      addInitScript: async () => {},
      frames: () => [],
      waitForTimeout: sleep,
    } as unknown as Page
  }
  return {newPage, close: async () => {}} as unknown as Browser
}
