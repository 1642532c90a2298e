/** An emoji of the chats: a still picture and an animation of the same name. */
import {pictureSourceNamed} from '~/base/pictures'
import {number, or, record, text} from '~/base/record'
import {cosmeticSource} from '~/core/records/imageInfo'
import {pricedInRoses, Purchasable} from '~/core/records/purchasable'
import {offlineEmojis} from '~/inventory/records/offlineImages'

export class Emoji extends record({name: or(text, ''), costInGems: number, ...pricedInRoses}, Purchasable) {
  /** For those who do not see it. */
  get spokenName() {
    return this.name.replaceAll('_', ' ')
  }
  get width() {
    return 700
  }
  get height() {
    return 700
  }
  get staticImageSource() {
    const still = `emoji_${this.name}`
    return offlineEmojis.has(still) ? pictureSourceNamed(still) : cosmeticSource('emojis', `${still}.png`)
  }
  get animationSource() {
    return cosmeticSource('emojiAnimations', `${this.name}.lottie`)
  }
}
