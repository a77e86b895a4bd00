import { useEffect } from 'react'
import { navigateReset } from '../navigation/navigator'
import { Waiting } from './Waiting'

export function SplashScreen() {
  useEffect(() => void Promise.resolve().then(() => navigateReset('DashboardScreen')), [])
  return <Waiting />
}
