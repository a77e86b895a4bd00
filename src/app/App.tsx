import { Suspense, use } from 'react'
import { Provider } from 'react-redux'
import { logger } from '../core/logger'
import { ActivitySocket } from '../network/socket'
import { openStore } from '../store/openStore'
import { store } from '../store/store'
import { FirstPage } from './FirstPage'
import { Waiting } from './Waiting'

const opening = openStore((kind) => logger(`The bank has changed its ${kind}`)).then(ActivitySocket.setGlobalSocket)

function Opened() {
  use(opening)
  return <FirstPage />
}

export const App = () => (
  <Provider store={store}>
    <Suspense fallback={<Waiting />}>
      <Opened />
    </Suspense>
  </Provider>
)
