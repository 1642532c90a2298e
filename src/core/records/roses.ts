/** Roses that players give each other, for one player or for the whole table, and how they look. */
import {pictureSource} from '~/base/pictures'
import {record, text} from '~/base/record'
import {cosmeticSource} from '~/core/records/imageInfo'
import {Purchasable} from '~/core/records/purchasable'

export class RosePackage extends record({type: text, name: text}, Purchasable) {}

const plain = {
  single: 'rose_inventory_single',
  single_sticker: 'rose_large_sticker_single',
  server: 'rose_large_sticker_server',
} as const

export class RoseSkin extends record({name: text}, Purchasable) {
  get imageSourceSingle() {
    return this.drawn('single')
  }
  get imageSourceSingleSticker() {
    return this.drawn('single_sticker')
  }
  get imageSourceServer() {
    return this.drawn('server')
  }
  getImageSourceForRosePackage({type}: RosePackage) {
    return type === 'SINGLE_ROSE' ? this.imageSourceSingle : this.imageSourceServer
  }

  private drawn(kind: keyof typeof plain) {
    return this.name ? cosmeticSource('roses', `${this.name}_${kind}.png`) : pictureSource(plain[kind])
  }
}
/** For players who have chosen none. */
export const DEFAULT_ROSE_SKIN = new RoseSkin({rarity: 'COMMON'})
