import { useSelector } from 'react-redux'
import type { RootState } from './state'
import { keyOf } from './settings'
import type { SettingName, SettingValue } from './settings'
import { getState, store } from './container'

type Values = { [Name in SettingName]?: SettingValue<Name> }

/** The settings and the stored answers, for code outside of components. A new value can be read at once. */
export const AppCache = {
  get: <Name extends SettingName>(name: Name) => getState().preference[keyOf(name)] as SettingValue<Name>,

  set: (values: Values) => {
    const object = Object.fromEntries(
      Object.entries(values).map(([name, value]) => [keyOf(name as SettingName), value]),
    )
    store.dispatch({ type: 'SAVE_OBJECT_PREFERENCE', object })
  },

  /** Resets all settings to their defaults, and removes the stored answers. */
  reset: () => store.dispatch({ type: 'RESET_PREFERENCE' }),

  getCache: (key: string) => getState().CacheReducer[key],
  /** An entry without a value is removed. */
  setCache: (object: Readonly<Record<string, unknown>>) => store.dispatch({ type: 'SAVE_OBJECT_CACHE', object }),
}

/** A setting for a component, which is redrawn when the setting changes. */
export const usePreference = <Name extends SettingName>(name: Name) =>
  useSelector((state: RootState) => state.preference[keyOf(name)]) as SettingValue<Name>
