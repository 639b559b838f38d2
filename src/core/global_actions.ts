/**
 * What one feature has done by another, each under a tag. Whoever provides an action declares it here, from beside the place
 * where that happens: so its arguments are known to callers.
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the features
export interface GlobalActions {}

/**
 * The actions that features provide with `??=`, since the first one stays. Call them with `?.()`: before they are provided,
 * nothing happens.
 */
export const globalActions: Partial<GlobalActions> = {};
