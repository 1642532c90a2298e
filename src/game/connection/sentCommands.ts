/** Which commands something sends, as they go over the wire. */
export type SentCommand = readonly [command: string, ...args: unknown[]]

let recording: {readonly commands: SentCommand[]; readonly isHeld: boolean} | undefined

/** True when the command must not go out now: whoever records it sends it later. */
export function holdCommand(command: SentCommand) {
  recording?.commands.push(command)
  return !!recording?.isHeld
}
export function recordCommands<T>(run: () => T, isHeld: boolean) {
  const commands: SentCommand[] = []
  recording = {commands, isHeld}
  try {
    return {result: run(), commands}
  } finally {
    recording = undefined
  }
}
