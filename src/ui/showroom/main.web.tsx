/** `?page=dialogs` opens that page, `?dark` the dark theme. */
import {createRoot} from 'react-dom/client'
import {WithDialogs} from '~/ui/showroom/Dialogs'
import {Showroom} from '~/ui/showroom/Showroom'
import {ThemeProvider} from '~/ui/theme'

/**
 * Only the presence of `dark` counts, so `?dark=false` is dark too. A missing page gives null,
 * turned into undefined so that the default of `start` applies.
 */
const params = new URLSearchParams(location.search)
createRoot(document.getElementById('root')!).render(
  <ThemeProvider>
    <WithDialogs>
      <Showroom dark={params.has('dark')} start={params.get('page') ?? undefined} />
    </WithDialogs>
  </ThemeProvider>,
)
