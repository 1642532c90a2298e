import {afterEach, beforeEach} from 'vitest'
import {cleanup} from '@testing-library/react'
import {endAccountEpoch} from '~/base/account'
import {resetPlatform} from '~/platform/fake/current'

/** Until a test says who answers. */
globalThis.fetch = async () => {
  throw new TypeError('Unit tests have no network')
}

beforeEach(() => {
  resetPlatform()
  endAccountEpoch()
})
afterEach(cleanup)
