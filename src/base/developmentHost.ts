/*
 * True only on the web, when the page's host is the configured development host.
 */
import {config} from '~/base/config'
import {device} from '~/platform/current'

export const isDevelopmentHost = () => device.os === 'web' && device.pageHost === config.webDevelopmentHost
