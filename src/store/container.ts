import { applyMiddleware, legacy_createStore } from 'redux'
import { reducer } from './reducer'
import { runner } from './runner'
import type { RootState } from './state'

/** The one state container of the app. */
export const store = legacy_createStore(reducer, applyMiddleware(runner))

export const getState = () => store.getState() as unknown as RootState
