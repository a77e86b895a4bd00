import type { ComponentType } from 'react'
import * as screens from './insideScreens'

export type InsideName = keyof typeof screens

const byName: Readonly<Record<InsideName, ComponentType>> = screens

/** A screen that the start doesn't need. Phones run its script when the user first opens it. */
export const inside = (name: InsideName) => () => byName[name]

export const fetchInside = () => {}
