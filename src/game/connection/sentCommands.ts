/** Which commands something sends, as they go over the wire. */
export type SentCommand = readonly [command: string, ...args: unknown[]]

let recorded: SentCommand[] = []

export function commandSent(command: SentCommand) {
  recorded.push(command)
}
export function recordCommands<T>(run: () => T) {
  const commands: SentCommand[] = []
  recorded = commands
  const result = run()
  recorded = []
  return {result, commands}
}
