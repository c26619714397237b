/*
 * Exports a typed list of features, which is empty.
 */
import type { Feature } from '../platform'

export const features: Feature[] = []
