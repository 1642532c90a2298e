/*
 * Frames the settings pages in one dialog and decides by the opener's options which of them are
 * there. From the clan it shows the clan part alone, without tabs. Otherwise the tabs switch
 * between pages, and just the chosen one is mounted.
 */
import {useState} from 'react'
import {ScrollView, StyleSheet} from 'react-native'
import {strings} from '~/base/texts/strings'
import {GameSettings} from '~/settings/components/GameSettings'
import {GeneralSettings} from '~/settings/components/GeneralSettings'
import {PeopleSettings} from '~/settings/components/PeopleSettings'
import {MODAL_SETTINGS} from '~/settings/dialogIds'
import {Dialog} from '~/ui/dialog/Dialog'
import {Tabs} from '~/ui/inputs/Tabs'
import {useDialogData} from '~/ui/dialog/context'

type Page = 'general' | 'game' | 'people'

/** Opened from the settings, from a clan and from a running game. Its buttons are the opener's. */
export function SettingsModal() {
  const {showOnlyClan, showAsInGame, hideSoundOptions} = useDialogData(MODAL_SETTINGS)
  // The option sets the first page only; after that the tabs decide.
  const [page, setPage] = useState<Page>(showAsInGame ? 'game' : 'general')
  const frame = {title: strings.settings_title, maxWidth: 560}
  // Comes after the hooks, which must run on each render, and wins over the other options.
  if (showOnlyClan)
    return (
      <Dialog {...frame}>
        <PeopleSettings onlyClan />
      </Dialog>
    )
  // A running game has two tabs, as the people page is left out there; elsewhere there are three.
  const pages = [
    {key: 'general', title: strings.settings_page_general, icon: 'sliders-h'},
    {key: 'game', title: strings.settings_page_game, icon: 'gamepad'},
    ...(showAsInGame ? [] : [{key: 'people', title: strings.settings_page_people, icon: 'users'} as const]),
  ] as const
  // The dialog's own scrolling is off because the page scrolls inside it. Keying the ScrollView by
  // page makes a new one for each tab, so a page starts at its top.
  return (
    <Dialog {...frame} scrollDisabled>
      <Tabs<Page> tabs={pages} value={page} onChange={setPage} accessibilityLabel={strings.settings_title} />
      <ScrollView key={page} style={styles.page} contentContainerStyle={styles.rows}>
        {page === 'general' && <GeneralSettings hideSound={hideSoundOptions} />}
        {page === 'game' && <GameSettings inGame={showAsInGame} />}
        {page === 'people' && <PeopleSettings />}
      </ScrollView>
    </Dialog>
  )
}

/**
 * A fixed height keeps the dialog from jumping between short and long pages, and shrinking lets it
 * fit a low screen.
 */
const styles = StyleSheet.create({page: {height: 540, flexGrow: 0, flexShrink: 1}, rows: {paddingBottom: 18}})
