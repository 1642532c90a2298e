/** Every piece of the kit in its states, in both themes: the place to look before and after a change. */
import {useEffect, useState} from 'react'
import {StyleSheet} from 'react-native'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'
import {Tabs} from '~/ui/inputs/Tabs'
import {useTheme} from '~/ui/theme'
import {Buttons} from '~/ui/showroom/Buttons'
import {Choices} from '~/ui/showroom/Choices'
import {Dialogs} from '~/ui/showroom/Dialogs'
import {Items} from '~/ui/showroom/Items'
import {Lists} from '~/ui/showroom/Lists'
import {Mechanisms} from '~/ui/showroom/Mechanisms'
import {Numbers} from '~/ui/showroom/Numbers'
import {Pictures} from '~/ui/showroom/Pictures'
import {Texts} from '~/ui/showroom/Texts'

/**
 * The order of the keys is the order of the tabs, and a key is also what `start` may name. A new
 * page needs an entry here and one in the titles.
 */
const pages = {
  buttons: Buttons,
  texts: Texts,
  choices: Choices,
  numbers: Numbers,
  pictures: Pictures,
  lists: Lists,
  dialogs: Dialogs,
  items: Items,
  mechanisms: Mechanisms,
} as const
type Page = keyof typeof pages
/**
 * Typed over the keys of the pages, so a page without a title does not compile.
 */
const titles: Readonly<Record<Page, string>> = {
  buttons: 'Buttons',
  texts: 'Texts',
  choices: 'Choices',
  numbers: 'Numbers',
  pictures: 'Pictures',
  lists: 'Lists',
  dialogs: 'Dialogs',
  items: 'Items',
  mechanisms: 'Mechanisms',
}

/**
 * `start` is any string, since it may come from outside; it is checked before it is used as a
 * page.
 */
export function Showroom({dark = false, start = 'buttons'}: {dark?: boolean; start?: string}) {
  const {isDark, setIsDark} = useTheme()
  // Read only when first mounted: 'dialogs' opens that page, 'nosuch' falls back to the buttons,
  // and a later change of `start` moves nothing.
  const [page, setPage] = useState<Page>(start in pages ? (start as Page) : 'buttons')
  // Runs after mounting and when the prop changes, not when the icon in the bar switches the
  // theme, so the user's choice is not undone.
  useEffect(() => setIsDark(dark), [dark, setIsDark])
  // Capitalised so that JSX takes it for a component. Another tab means another component: the
  // page left behind is unmounted and loses its state.
  const Content = pages[page]
  return (
    <Screen
      id="SCREEN_SHOWROOM"
      scenery={page === 'buttons'}
      scrolls={page !== 'lists'}
      width={1080}
      header={
        <Navbar
          title="The kit"
          rightIcon={isDark ? 'sun' : 'moon'}
          handleRightIconPressed={() => setIsDark(!isDark)}
          rightIconLabel="Change the theme"
        />
      }
      footer={
        <Tabs
          tabs={(Object.keys(pages) as Page[]).map(key => ({key, title: titles[key]}))}
          value={page}
          onChange={setPage}
          style={styles.tabs}
          accessibilityLabel="Pages"
        />
      }
    >
      <Content />
    </Screen>
  )
}

const styles = StyleSheet.create({tabs: {margin: 8}})
