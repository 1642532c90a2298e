/*
 * Chooses the browser's parts for the web build, and marks the device as desktop when a shell is
 * present.
 */
import {shell} from '~/platform/desktop/shell.web'
import type {Device} from '~/platform/services'
import {device as browser} from '~/platform/web/device.web'

export {PlatformServices} from '~/platform/web/services.web'
export {soundPlayback} from '~/platform/web/sound.web'
export const device: Device = shell ? {...browser, os: 'desktop', shell} : browser
