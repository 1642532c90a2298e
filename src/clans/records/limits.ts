/** The longest texts that the server takes, in UTF-16 code units. */
export const MAX_LENGTH = {
  name: 24,
  tag: 4,
  description: 500,
  chatMessage: 255,
  announcement: 1000,
  joinMessage: 128,
  kickReason: 128,
  donationComment: 60,
  flair: 16,
} as const
export const MAX_ANNOUNCEMENT_LINES = 10
export const hasTooManyLines = (announcement: string) => announcement.split('\n').length > MAX_ANNOUNCEMENT_LINES
export const MIN_NAME_LENGTH = 3
export const HIGHEST_MIN_LEVEL = 200
