import {createRoot} from 'react-dom/client'
import {Showroom} from '~/ui/showroom/Showroom'
import {ThemeProvider} from '~/ui/theme'

createRoot(document.getElementById('root')!).render(<ThemeProvider><Showroom dark={location.search.includes('dark')} /></ThemeProvider>)
