/** Imports nothing. The voice service of this build: whatever connects to it puts itself in here. Without one no game offers a microphone. */
export const Vivox: {
  muteMyself?: (muted: boolean) => unknown
  /** These two change only what this device plays. */
  muteParticipant?: (playerId: string, muted: boolean) => unknown
  setParticipantVolume?: (playerId: string, volume: number) => unknown
} = {}
/** The player is in the voice channel of the game. */
export const STATE_IN_MATCH = 19
