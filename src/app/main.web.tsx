import {createRoot} from 'react-dom/client'
import {App} from '~/app/App'

createRoot(document.getElementById('Brindlemoor')!).render(<App />)
