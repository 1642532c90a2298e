interface TokenValues {
  readonly playerId: string | undefined
  readonly xpTotal: number | undefined
  readonly silverCount: number
  readonly roseCount: number
}

const CHECKSUM_LENGTH = 4

/** The time and a checksum over what both the app and the rewards server know of the player. It holds no secret. */
export function rewardToken({playerId, xpTotal, silverCount, roseCount}: TokenValues, time: number) {
  let checksum = 0
  for (const character of [playerId, xpTotal, silverCount, roseCount, time].join())
    checksum = (checksum * 31 + character.charCodeAt(0)) % 65_521
  return time.toString(16) + checksum.toString(16).padStart(CHECKSUM_LENGTH, '0')
}

export const isRewardToken = (token: string, values: TokenValues) =>
  token === rewardToken(values, parseInt(token.slice(0, -CHECKSUM_LENGTH), 16))
