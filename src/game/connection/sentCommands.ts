/** Which commands something sends, as they go over the wire. */
export type SentCommand = readonly [command: string, ...args: unknown[]]

let recorded: SentCommand[] | undefined

export function commandSent(command: SentCommand) {
  recorded?.push(command)
}
export function recordCommands<T>(run: () => T) {
  const commands: SentCommand[] = []
  recorded = commands
  try {
    return {result: run(), commands}
  } finally {
    recorded = undefined
  }
}
