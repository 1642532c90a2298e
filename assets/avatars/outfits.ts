/*
 * Lists ready-made outfits and turns the item names they are written with into ids. Each entry
 * maps slots to names, and the helper looks every name up under the type that belongs to its slot.
 * This happens while the module loads, so the items must already be built by then. The names are
 * the full ones from items.ts, with the colour in lower case after a comma, and renaming a design
 * or a palette colour means changing them here too. Slots that an outfit leaves out are simply
 * absent from the result.
 */
import type {Equipped, Slot} from './compose'
import {itemNamed, slotTypes} from './compose'

/**
 * Goes through the slots one by one: for `avatarHatId: 'Witch hat, plum'` it takes the type from
 * `slotTypes` and puts what `itemNamed` returns under the same slot. A beard may stand in either
 * hair slot, because beards are HAIR items as well. The casts are needed because `Object.entries`
 * and `Object.fromEntries` know the keys only as strings.
 */
const outfit = (name: string, worn: Partial<Record<Slot, string>>) => ({
  name,
  /** Without a body paint: an outfit is worn over the player's own skin. */
  equipped: Object.fromEntries(Object.entries(worn).map(([slot, item]) => [slot, itemNamed(slotTypes[slot as Slot], item)])) as Equipped,
})

/** Complete outfits, for item sets and offers. */
export const outfits = [
  outfit('Midnight witch', {
    avatarHatId: 'Witch hat, plum',
    avatarHairId: 'Long and loose, raven',
    avatarClothesBodyId: "Stargazer's robe, wine",
    avatarBackId: 'Broom',
    avatarEyesId: 'Bright, violet',
    avatarMouthId: 'Smirk',
  }),
  outfit('Wolf in the fold', {
    avatarHatId: 'Wolf ears, grey',
    avatarHairId: 'Tousled, ash',
    avatarClothesBodyId: 'Winter coat, slate',
    avatarBackId: 'Full moon',
    avatarEyesId: 'Wolf, amber',
    avatarMouthId: 'Fangs',
    gravestoneId: 'Wolf stone',
  }),
  outfit('Night watch', {
    avatarHatId: 'Hood, indigo',
    avatarHairId: 'Cropped, walnut',
    avatarClothesBodyId: 'Laced tunic, slate',
    avatarFrontId: 'Lantern',
    avatarEyesId: 'Watchful',
    gravestoneId: 'Lantern shrine',
  }),
  outfit('Village baker', {
    avatarHatId: "Baker's hat",
    avatarHairId: 'Side parting, honey',
    avatarHairId2: 'Curled moustache, honey',
    avatarClothesBodyId: "Baker's apron, brick",
    avatarEyesId: 'Merry',
    avatarMouthId: 'Smile',
  }),
  outfit('Keeper of the keep', {
    avatarHatId: 'Horned helmet, bone',
    avatarHairId: 'Full beard, copper',
    avatarClothesBodyId: 'Chain mail, wine',
    avatarBackId: 'Sword',
    avatarEyesId: 'Stern',
    gravestoneId: 'Broken stone',
  }),
  outfit('Fool for a day', {
    avatarHatId: 'Jester cap, brick',
    avatarHairId: 'Cropped, raven',
    avatarClothesBodyId: 'Ruffled blouse, indigo',
    avatarEyesId: 'Odd one',
    avatarMouthId: 'Tongue out',
    avatarBackId: 'Lute',
  }),
  outfit('Queen of May', {
    avatarHatId: 'Flower wreath, brick',
    avatarHairId: 'River waves, copper',
    avatarClothesBodyId: 'Ruffled blouse, moss',
    avatarBackId: 'Fairy wings, mint',
    avatarEyesId: 'Long lashes',
    avatarMouthId: 'Small smile',
    gravestoneId: 'Well-loved stone',
  }),
  outfit('Pumpkin king', {
    avatarMaskId: 'Pumpkin head',
    avatarClothesBodyId: 'Winter coat, pine',
    avatarBackId: 'Cape, wine',
    avatarFrontId: 'Candle',
    gravestoneId: 'Pumpkin patch',
  }),
  outfit('Winter guest', {
    avatarHatId: 'Antlers, silver',
    avatarHairId: 'Two braids, snow',
    avatarClothesBodyId: 'Winter coat, brick',
    avatarFrontId: 'Snowfall',
    avatarEyesId: 'Bright, sky',
    avatarMouthId: 'Small smile',
    gravestoneId: 'Snowed in',
  }),
  outfit('Toadstool folk', {
    avatarHatId: 'Toadstool, brick',
    avatarHairId: 'Long and loose, flax',
    avatarClothesBodyId: 'Dungarees, moss',
    avatarFrontId: 'Owl',
    avatarEyesId: 'Friendly',
    avatarMouthId: 'Smile',
    gravestoneId: 'Mossy stone',
  }),
]
