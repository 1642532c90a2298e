/** An emoji of the chats: a still picture and an animation of the same name. */
import {number, or, record, text} from '~/base/record'
import {cosmeticSource} from '~/core/records/imageInfo'
import {pricedInRoses, Purchasable} from '~/core/records/purchasable'
import {offlineEmojis} from '~/inventory/records/offlineImages'
import {PlatformServices} from '~/platform/current'

export class Emoji extends record({name: or(text, ''), costInGems: number, ...pricedInRoses}, Purchasable) {
  get width() {
    return 700
  }
  get height() {
    return 700
  }
  get staticImageSource() {
    const still = `emoji_${this.name}`
    return offlineEmojis.has(still)
      ? PlatformServices.createImageSource(still, 'png')
      : cosmeticSource('emojis', `${still}.png`)
  }
  get animationSource() {
    return cosmeticSource('emojiAnimations', `${this.name}.lottie`)
  }
}
