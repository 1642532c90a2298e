/** Watches what the world sends, and reports what reaches somebody who must not know it. It asks the world nothing about who may see what. */
import type {Message} from '~/game/protocol/kit'
import {commandMessage, eventMessage, type Command, type GameSnapshot, type ServerEvent} from '~/game/protocol/messages'
import {findRoleById} from '~/roles/records/all'
import type {Game} from '../../../server/games/engine/game.ts'

export const SPECTATOR = 'spectator'
/** Known to everybody from the start. */
const PUBLIC_ROLES = ['president']

export const belongsToRole = ({owner}: Message) => !!findRoleById(owner)

export class SecretsWatch {
  /** Players whose role the village was told about, by a death or a reveal. */
  private readonly exposedIds = new Set<string>()
  /** The roles that each player has had, since an event about the old one may follow a conversion. */
  private readonly pastRoles = new Map<string, Set<string>>()
  private sent: {readonly to: string; readonly event: ServerEvent}[] = []

  constructor(private readonly report: (problem: string) => void) {}

  private checkAudience(game: Game, to: string, event: ServerEvent) {
    const message = eventMessage(event)
    const {owner, audience = 'own'} = message
    if (!belongsToRole(message) || audience === 'all') return
    const seat = game.seatOf(to)
    if (!seat) return this.report(`secret: ${event} reaches a spectator`)
    const roles = (this.pastRoles.get(to) ?? new Set([seat.originalRole])).add(seat.role)
    this.pastRoles.set(to, roles)
    if (audience === 'own' && !roles.has(owner)) this.report(`secret: ${event} reaches another role`)
  }

  onEvent(game: Game, to: string, event: ServerEvent, payload: any) {
    this.checkAudience(game, to, event)
    this.sent.push({to, event})
    if (to !== SPECTATOR) return
    if (event === 'game-victims') for (const victim of payload.victims) this.exposedIds.add(victim.targetPlayerId)
    if (event === 'game-role-revealed') this.exposedIds.add(payload.playerId)
  }

  /** Unless it kills, a role's command at night must go unnoticed by the village. */
  watchCommand(game: Game, playerId: string, command: Command, run: () => boolean) {
    const message = commandMessage(command)
    const isSecret = game.phase === 'night' && belongsToRole(message) && message.audience !== 'all'
    this.sent = []
    const isAccepted = run()
    if (!isSecret || this.sent.some(({event}) => event === 'game-victims')) return isAccepted
    for (const {to, event} of this.sent) {
      const isPublic = to === SPECTATOR && eventMessage(event).audience !== 'all'
      if (to !== playerId && isPublic) this.report(`secret: ${command} at night sends ${event} to everybody`)
    }
    return isAccepted
  }

  checkSnapshot(game: Game, viewerId: string, snapshot: GameSnapshot) {
    for (const event of Object.keys(snapshot)) this.checkAudience(game, viewerId, event as ServerEvent)
    // Later in the game a villager may have joined a team or learnt something.
    const knowsNothing = viewerId === SPECTATOR || (game.day <= 1 && game.phase === 'night')
    if (!knowsNothing || (viewerId !== SPECTATOR && game.seatOf(viewerId)?.role !== 'villager')) return
    const known = (snapshot['game-players']?.players ?? []).filter(
      ({id, role}) =>
        role && id !== viewerId && !PUBLIC_ROLES.includes(role as string) && !this.exposedIds.has(id as string),
    )
    // A villager may know teammates from the start: a lover, a fellow recruit.
    if (known.length > (viewerId === SPECTATOR ? 0 : 2)) this.report('secret: roles are shown that nobody has revealed')
  }
}
