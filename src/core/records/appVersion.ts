/** What the core server answers at the start: whether this version still plays, who plays, and which stored values to forget. */
import {any, flag, isPlain, list, number, one, or, record, text} from '~/base/record'
import {Player} from '~/core/records/player'

export class AppVersion extends record({
  platform: text,
  versionString: text,
  versionNumber: any<string | number>(),
  isMandatory: flag,
}) {}

const checked = {isUpdateRequired: flag, latestAppVersion: or(one(AppVersion), new AppVersion())}

export class GetMeAndCheckAppVersionResponse extends record({player: one(Player), ...checked}) {
  /** Nothing without a usable player, unless the app is turned away as too old. Only an account without a profile has no name. */
  static override fromObject<R>(this: new (object?: object) => R, object: unknown): R | undefined {
    if (!isPlain(object)) return undefined
    const {player, isUpdateRequired} = object
    const isUsable = isPlain(player) && !!Player.fromObject(player) && typeof (player.username ?? '') === 'string'
    return isUsable || isUpdateRequired === true ? new this(object) : undefined
  }
}
export class CheckAppVersionResponse extends record({...checked, emailSignUpDisabled: flag}) {}

/** `cacheKey` is a pattern over stored keys: "*" stands for any letters, "?" for one. */
class CacheDeleteRequest extends record({id: number, cacheKey: text}) {}
export class DeleteCacheResponse extends record({deleteRequests: or(list(one(CacheDeleteRequest)), [])}) {}
