/** Roles that kill at night and win alone, and the astronomer, whose new moon stops them. */
import {command, count, day, id, ids, kept, state, toHolder, yes} from '~/game/protocol/kit'

export const events = {
  'arsonist-state': state('arsonist', {dosed: ids, selected: ids, day}),
  /** Bombs that have been armed take the line off the board, so a snapshot tells of them before tonight's line. */
  'bomber-bombs-active': state('bomber', {playerIds: ids, explosionDay: day}),
  /** Tonight's line of bombs: its centre seat, how it is turned, and whom it hits. */
  'bomber-state': state('bomber', {playerIds: ids, gridIdx: count, rotation: count}),
  'cannibal-state': state('cannibal', {eatCount: count, targets: ids}),
  'siren-state': state('siren', {
    day,
    selectedPlayerIds: ids,
    enchantedPlayerIds: ids,
    killedPlayerCount: count,
    drownedPlayerIds: kept(ids),
    selectedDay: day,
  }),
  'siren-self-enchanted': toHolder(state('siren', {day})),
  'blight-state': state('blight', {targetPlayerId: id, infectedIds: ids, toKillIds: ids}),
  'blight-self-infected': toHolder(state('blight', {isInfected: yes})),
  'headless-horseman-state': state('headless-horseman', {targetPlayerId: id, day}),
  'astronomer-state': state('astronomer', {meteorShowerCount: count, newMoonCount: count, targetPlayerId: kept(id), day: kept(day)}),
}

export const commands = {
  'arsonist-douse': command('arsonist', {playerId: id}),
  'arsonist-ignite': command('arsonist'),
  'bomber-place-bombs': command('bomber', {playerIds: ids, gridIdx: count, rotation: count}),
  'cannibal-eat': command('cannibal', {playerId: id}),
  'siren-entrance': command('siren', {playerId: id}),
  'siren-drown': command('siren', {playerId: id}),
  'blight-infect': command('blight', {playerId: id}),
  'blight-mark-to-kill': command('blight', {playerId: id}),
  'blight-kill': command('blight'),
  'headless-horseman-select': command('headless-horseman', {playerId: id}),
  'astronomer-meteor-shower': command('astronomer', {playerId: id}),
  'astronomer-new-moon': command('astronomer'),
}
