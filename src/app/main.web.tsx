import {createRoot} from 'react-dom/client'

/** While developing, `?showroom` shows every piece of the kit in its states. */
if (process.env.NODE_ENV === 'development' && new URLSearchParams(location.search).has('showroom')) void import('~/ui/showroom/main.web')
else void import('~/app/App').then(({App}) => createRoot(document.getElementById('Brindlemoor')!).render(<App />))
