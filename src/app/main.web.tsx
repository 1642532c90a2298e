import {createRoot} from 'react-dom/client'

// What is left of the page's own "Try again", whose address must differ for the browser to ask the server.
if (location.href.endsWith('?')) history.replaceState(history.state, '', location.pathname)

// A task of its own after the toolkit's: the page stays awake between them.
void import('~/app/App')
  .then(({App}) => createRoot(document.getElementById('Brindlemoor')!).render(<App />))
  .catch(error => {
    console.error(error)
    document.getElementById('waking')?.classList.add('failed')
  })
