import {createRoot} from 'react-dom/client'

// What is left of the page's own "Try again", whose address must differ for the browser to ask the server.
if (location.href.endsWith('?')) history.replaceState(history.state, '', location.pathname)

/** While an address is typed, Chrome already loads the page it may become. The app begins when somebody sees it: it would end the game in another tab. */
const seen = new Promise<unknown>(resolve => {
  if (!(document as {prerendering?: boolean}).prerendering) resolve(undefined)
  else document.addEventListener('prerenderingchange', resolve, {once: true})
})

// A task of its own after the toolkit's: the page stays awake between them.
void seen
  .then(() => import('~/app/App'))
  .then(({App}) => createRoot(document.getElementById('Brindlemoor')!).render(<App />))
  .catch(error => {
    console.error(error)
    document.getElementById('waking')?.classList.add('failed')
  })
