/** The content network keeps each picture in several sizes, told apart by what stands before the file's ending. */
import {clamp} from '~/base/numbers'
import {device} from '~/platform/current'

const SUFFIXES = ['', '@2x', '@3x'] as const

export const ImageResolution = {
  getPixelRatio: () => device.pixelRatio,
  /** The size that is sharp on this device. */
  getSuffix: (): string => SUFFIXES[clamp(Math.ceil(device.pixelRatio), 1, 3) - 1]!,
  getLowestRes: (): string => SUFFIXES[0],
  getHighestRes: (): string => SUFFIXES[2],
}
