import type { ComponentType } from 'react'
import * as screens from './insideScreens'

export type InsideName = keyof typeof screens

const byName: Readonly<Record<InsideName, ComponentType>> = screens

/** A screen that isn't there from the start. A phone has it at hand, and runs its script when it is first opened. */
export const inside = (name: InsideName) => () => byName[name]

export const fetchInside = () => {}
