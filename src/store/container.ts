import { configureStore, Tuple } from '@reduxjs/toolkit'
import { reducer } from './reducer'
import { runner } from './runner'
import type { RootState } from './state'

/** The one state container of the app. Answers arrive frozen, so nothing needs checking for changes. */
export const store = configureStore({ reducer, middleware: () => new Tuple(runner) })

export const getState = () => store.getState() as unknown as RootState
