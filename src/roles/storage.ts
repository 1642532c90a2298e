/** The last answer about roles, so that a start without a connection knows them. */
import {isPlain, type PlainObject} from '~/base/record'
import {stored} from '~/base/storage'
import {builtInRoles} from '~/roles/records/builtInRoles'
import {RolesMetaData} from '~/roles/records/rolesMetaData'

const answer = stored<PlainObject>('roles-meta-data', value => (isPlain(value) ? value : undefined))

/** What ships with the app takes the place of an answer that is missing or says nothing. */
export async function loadStoredRoles() {
  const last = RolesMetaData.fromObject(await answer.get())
  const isUsable = last?.rolesMapping.size && Object.values(last.roles).some(role => role.team)
  return isUsable ? last : new RolesMetaData(builtInRoles)
}
export const storeRoles = async (information: RolesMetaData) => {
  await answer.set(information.toObject())
}
