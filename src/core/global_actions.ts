/**
 * What one feature has done by another, each under a tag. Whoever provides an action declares it here, from beside the place
 * where that happens: so its arguments are known to callers.
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the features
export interface GlobalActions {}

/** Provide an action with `??=`, since the first one stays. Call it with `?.()`: before that, nothing happens. */
export const globalActions: Partial<GlobalActions> = {};
