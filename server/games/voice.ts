/** The world has no voice service. It only hands out credentials, as a game server does. */
import type {Table} from './table.ts'
import type {Connection} from './types.ts'

const invited = new WeakSet<Connection>()

/** Once for each connection. */
export function inviteToVoice(table: Table) {
  if (!table.settings.voiceEnabled) return
  for (const {person, connection} of table.people) {
    if (!connection || invited.has(connection)) continue
    invited.add(connection)
    const credentials = {userId: person.id, loginToken: 'local', channelId: table.id, channelToken: 'local'}
    connection.tell('game-voice-credentials', credentials)
  }
}
