import {createRoot} from 'react-dom/client'

// A task of its own after the toolkit's: the page stays awake between them.
void import('~/app/App')
  .then(({App}) => createRoot(document.getElementById('Brindlemoor')!).render(<App />))
  .catch(error => {
    console.error(error)
    document.getElementById('waking')?.classList.add('failed')
  })
