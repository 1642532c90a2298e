/** An emoji of the chats: a still picture and an animation of the same name. */
import {number, or, record, text} from '~/base/record'
import {cosmeticSource} from '~/core/records/imageInfo'
import {pricedInRoses, Purchasable} from '~/core/records/purchasable'

export class Emoji extends record({name: or(text, ''), costInGems: number, ...pricedInRoses}, Purchasable) {
  get width() { return 700 }
  get height() { return 700 }
  get staticImageSource() { return cosmeticSource('emojis', `emoji_${this.name}.png`) }
  get animationSource() { return cosmeticSource('emojiAnimations', `${this.name}.lottie`) }
}
