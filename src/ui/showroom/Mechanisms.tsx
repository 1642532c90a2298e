/*
 * Draws the pieces that load, search, sell and open dialogs, fed with made-up players and waits
 * instead of a server. One array of players serves both the list in the tabbed dialog and the
 * search on the page. The buttons send their actions through one dispatch: a purchase carries its
 * own request, a dialog is asked for by its key in the exported table. The moment of loading is
 * the shared base for the last-online times and the offer's end.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {HOUR} from '~/base/durations'
import {timeout} from '~/base/loads'
import {modalId, showModal} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {timeAgo} from '~/base/texts/formats'
import {useLoad} from '~/base/useLoad'
import {OfferDialog} from '~/shop/purchase/OfferDialog'
import {purchase} from '~/shop/purchase/operations'
import {Price, PriceButton} from '~/shop/purchase/Price'
import {MainButton} from '~/ui/buttons/MainButton'
import {TabbedListDialog} from '~/ui/dialog/TabbedListDialog'
import {ColorPicker} from '~/ui/inputs/ColorPicker'
import {matchesSearch, NoResults, SearchField} from '~/ui/inputs/SearchField'
import {HtmlView} from '~/ui/layout/HtmlView'
import {List} from '~/ui/layout/List'
import {EmptyState, LoadState, PagesFooter} from '~/ui/layout/LoadState'
import {PlayerRow} from '~/ui/layout/PlayerRow'
import {Picture} from '~/ui/pictures/Picture'
import {Group, Groups} from '~/ui/showroom/Group'
import {ThemedText} from '~/ui/Text'

/**
 * Taken once when the module loads, so the ages and the offer's end keep one base however often
 * the page is drawn.
 */
const opened = Date.now()
const tones = ['#3f8fc4', '#a067dc', '#c2661e', '#3f7d48']
/**
 * The position drives every field but the name. Fenwick, at 8, gets level 140 - 112 = 28, the tag
 * FOX because 8 is even, the first tone again because 8 % 4 is 0, and was last online 8 cubed =
 * 512 hours before loading. The cube spreads the ages from none to 729 hours. Names double as ids
 * and list keys, so they must stay unique.
 */
const players = [
  'Tilda',
  'Osk',
  'Maren_of_the_Old_Mill',
  'Zoë',
  'Perrin',
  'Dagny',
  'Quill',
  'Greta',
  'Fenwick',
  'Jory',
].map((username, at) => ({
  id: username,
  username,
  clanTag: at % 2 ? undefined : 'FOX',
  level: 140 - at * 14,
  profileIconInfo: {backgroundColor: tones[at % tones.length]},
  lastOnline: opened - at ** 3 * HOUR,
}))
const LOG = '<p><b>3 Tilda:</b> I saw Osk at the well.</p><p><b>5 Osk:</b> I was <a href="/">fetching water</a>!</p>'

/**
 * The footer is fixed in the failed state with more pages to come, and its reload does nothing, so
 * the failure stays on view.
 */
const Players = () => (
  <List
    items={players}
    keyOf={({id}) => id}
    draw={player => <PlayerRow player={player} subtitle={timeAgo(player.lastOnline)} onPress={() => {}} />}
    footer={<PagesFooter pages={{status: 'failed', isComplete: false, reload: () => {}}} />}
  />
)

/**
 * Each key is both the title of a button on the page and the id given to modalId, so renaming a
 * key changes both.
 */
export const mechanismDialogs = {
  tabbed: () => (
    <TabbedListDialog
      title="Your clan"
      tabs={[
        {key: 'members', title: 'Members', content: <Players />},
        {key: 'requests', title: 'Requests', badge: 2, content: <EmptyState text="Nobody has asked to join." />},
      ]}
    />
  ),
  // The end is counted from loading, not from opening the dialog: opened an hour later, the offer
  // has four hours left. Buying only waits out the 900 ms timeout.
  offer: () => (
    <OfferDialog
      header={<Picture name="discounted_offer_gems_promo" resizeMode="cover" style={{width: '100%', height: 190}} />}
      title="The miner's hoard"
      msg="Dug up last night, and gone by tomorrow."
      cost={{price: 450, currency: 'gems'}}
      expireDate={opened + 5 * HOUR}
      onBuy={() => timeout(900)}
    />
  ),
}

export function Mechanisms() {
  const dispatch = useDispatch()
  const [term, setTerm] = useState('')
  const [color, setColor] = useState('#1976D2')
  // The promise resolves to false after the wait instead of rejecting; the group of failures draws
  // this load.
  const failing = useLoad(() => timeout(400).then(() => false))
  // Cut to four before filtering, so a search for Perrin, the fifth, finds nobody. Positions are
  // counted again among the hits: the second hit is highlighted, and the numbers on the right run
  // 1840, 1745, 1650, 1555 whoever the hits are.
  const found = players.slice(0, 4).filter(({username}) => matchesSearch(term, username))
  // A function rather than a promise, so each purchase starts a wait of its own. The price buttons
  // share it, including the one for 0 gold.
  const request = () => timeout(900)
  return (
    <Groups>
      <Group title="Failed">
        <LoadState load={failing} failedTitle="Your clan could not be loaded" />
      </Group>
      <Group title="Empty">
        <EmptyState
          title="No friends yet"
          text="Ask somebody you have played with."
          action={{title: 'Find players', onPress: () => {}}}
        />
      </Group>
      <Group title="Search, players">
        <SearchField value={term} onChangeText={setTerm} />
        <View>
          {found.map((player, at) => (
            <PlayerRow
              key={player.id}
              player={player}
              subtitle={timeAgo(player.lastOnline)}
              isHighlighted={at === 1}
              right={<ThemedText variant="heading">{1840 - at * 95}</ThemedText>}
            />
          ))}
          {!found.length && <NoResults term={term} />}
        </View>
      </Group>
      <Group title="Colour">
        <ColorPicker value={color} onChange={setColor} />
      </Group>
      <Group title="Prices" row>
        <Price price={1200} currency="gold" />
        <Price price={80} currency="gems" />
        <Price price={5} currency="roses" warnsOfShortage />
        <Price price={30} currency="battlePassCoins" size={22} />
        {(
          [
            ['gold', 0],
            ['gems', 450],
            ['roses', 5],
          ] as const
        ).map(([currency, price]) => (
          <PriceButton
            key={currency}
            price={price}
            currency={currency}
            onPress={() => dispatch(purchase({id: 'hat', price, currency, request, confirm: {title: 'A straw hat'}}))}
          />
        ))}
        {Object.keys(mechanismDialogs).map(id => (
          <MainButton key={id} title={id} onPress={() => dispatch(showModal(modalId(id)))} />
        ))}
      </Group>
      <Group title="HTML from the server">
        <HtmlView html={LOG} accessibilityLabel="Chat log" />
      </Group>
    </Groups>
  )
}
