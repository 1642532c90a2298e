import {afterEach, beforeEach} from 'vitest'
import {cleanup} from '@testing-library/react'
import {endAccountEpoch} from '~/base/account'
import {resetPlatform} from '~/platform/fake/current'
import {takeLoggedErrors} from './loggedErrors.ts'

/** Until a test says who answers. */
globalThis.fetch = async () => {
  throw new TypeError('Unit tests have no network')
}

beforeEach(() => {
  resetPlatform()
  endAccountEpoch()
})
afterEach(() => {
  cleanup()
  const errors = takeLoggedErrors()
  if (errors.length) throw new Error(`The app logged an error: ${errors.join('; ')}`, {cause: errors[0]})
})
