import {config} from '~/base/config'

const {api} = config
export const ServerUrlManager = {
  getBaseUrlServerAuth: () => api.authUrl,
  getBaseUrlServerCore: () => api.coreUrl,
  getBaseUrlServerGame: () => api.gamesUrl,
  getBaseUrlServerGameAsia: () => api.gamesUrlAsia,
  getAllBaseUrlServerGame: () => [api.gamesUrl, api.gamesUrlAsia],
  getBaseUrlServerOrigin: () => api.originUrl,
}
/** Addresses of game servers also arrive in data; the account's token goes only to those we know. */
export const isGameServer = (url: string | undefined) =>
  !!url && ServerUrlManager.getAllBaseUrlServerGame().includes(url.replace(/\/$/, ''))
