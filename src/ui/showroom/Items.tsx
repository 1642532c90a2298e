/*
 * Draws figures, item cells and emoji from the catalogue in many states at once. It asks the store
 * to load the purchasable items, draws nothing while there are no avatar items, and then picks
 * fixed positions from the lists. From one outfit it builds both a figure of separate layers and
 * one with a single finished picture, and the groups below reuse these. The positions assume a
 * catalogue that is large enough, so a smaller one needs other numbers here.
 */
import {useEffect, type ReactNode} from 'react'
import {View} from 'react-native'
import {allAvatarItems, allTalismans, bodyPaintsById, emojisById} from '~/core/state/catalogue'
import {useDispatch, useQuery} from '~/base/react'
import {getAllPurchasableItems} from '~/core/operations/catalogue'
import {ImageInfo} from '~/core/records/imageInfo'
import {ItemRarity} from '~/core/records/rarity'
import {AvatarImage, AvatarImageAnimated, Gravestone} from '~/inventory/components/AvatarImage'
import {AvatarItemImage} from '~/inventory/components/AvatarItemImage'
import {BodyPaintImagePreview} from '~/inventory/components/BodyPaintImagePreview'
import {EmojiView} from '~/inventory/components/EmojiView'
import {InventoryItemCell, type InventoryItemCellProps} from '~/inventory/components/InventoryItemCell'
import {EquippedRoleIconImage} from '~/inventory/components/RoleIconImage'
import {TalismanImage} from '~/inventory/components/TalismanImage'
import {Avatar} from '~/inventory/records/avatar'
import type {WornType} from '~/inventory/records/slots'
import {findRoleById} from '~/roles/records/all'
import {Group, Groups} from '~/ui/showroom/Group'

const all = {width: '100%', height: '100%'} as const
/**
 * The last two digits of the colour are its opacity: hex 33 is 51 of 255, or 20%. What reaches
 * beyond the rounded corners is cut off.
 */
const seat = {backgroundColor: '#7f86c033', borderRadius: 12, overflow: 'hidden'} as const
const doNothing = () => {}
/**
 * One cell is drawn for each entry, and its position also decides the cell's item and rarity. A
 * new entry in the middle therefore changes the pictures of those after it.
 */
const states: readonly Partial<InventoryItemCellProps>[] = [
  {},
  {silverPrice: 1250},
  {rosePrice: 30, isSelected: true},
  {gemPrice: 450},
  {count: 3, equipped: true},
  {showBuyButton: true, handleShowLimitedInfo: doNothing},
  {showInfoButton: true},
  {minLevel: 20, silverPrice: 90},
  {favoriteSelectionActive: true, playerOwnsItem: true, favorite: true},
  {favoriteSelectionActive: true, playerOwnsItem: true},
  {hiddenSelectionActive: true, playerOwnsItem: true, itemHidden: true},
  {hiddenSelectionActive: true, playerOwnsItem: true},
]

/** What players wear and collect, with the pictures of the local world. */
export function Items() {
  const dispatch = useDispatch()
  const avatarItems = useQuery(allAvatarItems)
  const bodyPaints = useQuery(bodyPaintsById)
  const talismans = useQuery(allTalismans)
  // An empty list until the emoji are there, so that indexing below gives `undefined` and does not
  // throw.
  const emojis = useQuery(emojisById)?.all ?? []
  // Asks for the catalogue once after mounting; the queries above draw the page again when its
  // items arrive.
  useEffect(() => {
    void dispatch(getAllPurchasableItems())
  }, [dispatch])
  // Has to come after all the hooks, whose number may not change between renders, and before the
  // first `item` call, which would find nothing in an empty list.
  if (!avatarItems.length) return null

  // Counts within one type, from 0: `item('EYES', 2)` is the third pair of eyes in catalogue
  // order. The `!` only quiets the compiler, so `at` must be below the number of items of that
  // type.
  const item = (type: WornType, at: number) => avatarItems.filter(one => one.type === type)[at]!
  // The keys are the field names of `Avatar`, since `pictures` copies them over as they are.
  const outfit = {
    hair: item('HAIR', 31),
    clothesBody: item('CLOTHES_BODY', 44),
    hat: item('HAT', 29),
    eyes: item('EYES', 2),
  }
  const paint = bodyPaints!.all[3]!
  // Swaps each worn item for its picture in the wanted size and keeps the field name, so `hat`
  // becomes the hat's small or large image. The body paint is passed whole and is the same for
  // both sizes.
  const pictures = (size: 'avatarSmallImage' | 'avatarLargeImage') =>
    new Avatar({
      bodyPaint: paint,
      ...Object.fromEntries(Object.entries(outfit).map(([field, worn]) => [field, worn[size]])),
    })
  const dressed = pictures('avatarLargeImage')
  // Places count in this name: ids are joined by `~` in a fixed order, and a place with nothing in
  // it stays empty. The result reads paint~clothes~~hair~~hat, and dropping an `undefined` would
  // shift all that follows.
  const worn = [paint, outfit.clothesBody, undefined, outfit.hair, undefined, outfit.hat]
    .map(one => one?.id ?? '')
    .join('~')
  // The same outfit with a finished picture, named after what is worn. The eyes stand far behind
  // the rest, so the tildes between them must keep their number.
  const rendered = dressed.copy({
    renderedAvatarImage: new ImageInfo(
      {fileName: `${worn}~~~~~~~~~~${outfit.eyes.id}.png`, width: 100, height: 112},
      'avatars',
    ),
  })
  // Names a picture that is not made from any outfit, for the figure listed as lost in the title
  // below.
  const lost = new Avatar({
    renderedAvatarImage: new ImageInfo({fileName: 'nobody.png', width: 100, height: 112}, 'avatars'),
  })
  // `at` picks the type, the item and the rarity: 4 gives FRONT, and 12 % 7 = 5 its sixth item; 7
  // gives GLASSES and the first. Up to seven items of a type are needed, even when `picture` is
  // passed, because the label uses the item's id. `state` is spread last and so overrides the
  // rarity, as the small cells do. `at` is also the key and must differ among neighbours.
  const cell = (state: Partial<InventoryItemCellProps>, at: number, picture?: ReactNode) => {
    const shown = item((['HAT', 'CLOTHES_BODY', 'GLASSES', 'MASK', 'FRONT'] as const)[at % 5]!, (at * 3) % 7)
    return (
      <InventoryItemCell
        key={at}
        rarity={ItemRarity.ALL[at % 5]}
        handleClick={doNothing}
        accessibilityLabel={shown.id}
        {...state}
      >
        {picture ?? <AvatarItemImage imageInfo={shown.storeImage!} style={all} />}
      </InventoryItemCell>
    )
  }
  // Cells stand in a wrapping row of their own without a gap, inside a group that would otherwise
  // stack its pieces.
  const row = {flexDirection: 'row', flexWrap: 'wrap'} as const
  return (
    <Groups>
      <Group title="Figures: drawn by the server, layers, unknown, lost, offline, filtered" row>
        {[rendered, pictures('avatarSmallImage'), undefined, lost].map((avatar, at) => (
          <View key={at} style={seat}>
            <AvatarImage avatar={avatar} width={84} height={100} isLarge={false} />
          </View>
        ))}
        <View style={seat}>
          <AvatarImageAnimated
            avatar={rendered}
            width={84}
            height={100}
            isLarge={false}
            asOutline
            animation={3}
            time={300}
          />
        </View>
        <View style={seat}>
          <AvatarImageAnimated
            avatar={rendered}
            width={84}
            height={100}
            isLarge={false}
            imageFilterForPlayer={{sepia: 0.9, brightness: 0.8}}
          />
        </View>
        <View style={seat}>
          <Gravestone gravestone={item('GRAVESTONE', 0).avatarSmallImage} width={84} height={100} isLarge={false} />
        </View>
      </Group>
      <Group title="The own figure, large">
        <View style={[seat, row]}>
          <AvatarImageAnimated
            avatar={rendered.copy({renderedAvatarImage: rendered.renderedAvatarImage!.toHighResAvatarImageInfo()})}
            width="50%"
            height={320}
            animation={9}
            time={400}
          />
          <AvatarImageAnimated avatar={dressed} width="50%" height={320} animation={11} time={900} />
        </View>
      </Group>
      <Group title="Cells">
        <View style={row}>{states.map((state, at) => cell(state, at))}</View>
      </Group>
      <Group title="Other items">
        <View style={row}>
          {cell({}, 0, <TalismanImage talisman={talismans[0]!} />)}
          {cell(
            {count: 12},
            1,
            <TalismanImage
              talisman={talismans.find(({role}) => role)!}
              strength={80}
              advancedRoles={[findRoleById('doctor')!, findRoleById('witch')!]}
            />,
          )}
          {cell(
            {},
            2,
            <View style={{width: '72%'}}>
              <EmojiView emoji={emojis[3]} showStaticImagePreview />
            </View>,
          )}
          {cell({}, 5, <BodyPaintImagePreview bodyPaint={paint} />)}
          {cell({}, 6, <EquippedRoleIconImage role={findRoleById('seer')} style={all} />)}
        </View>
      </Group>
      <Group title="Small" row>
        {ItemRarity.ALL.map((rarity, at) => cell({rarity, small: true, gemPrice: 20 * at}, at))}
      </Group>
      <Group title="Emoji" row>
        <View style={{width: 110, height: 150}}>
          <EmojiView emoji={emojis[3]} loop />
        </View>
        <EmojiView emoji={emojis[5]} chatEmoji loop />
      </Group>
    </Groups>
  )
}
