/** What the core server tells about the order in which things happen. */
import {list, one, or, record, text} from '~/base/record'

class GameLogicInfoEntryRole extends record({roleId: text, description: text}) {}
export class GameLogicInfoEntry extends record({
  title: text,
  description: text,
  roles: or(list(one(GameLogicInfoEntryRole)), []),
}) {}
export class GameLogicInfo extends record({entries: or(list(one(GameLogicInfoEntry)), [])}) {}
