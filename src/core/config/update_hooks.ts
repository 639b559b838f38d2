interface UpdateHooks {
  /** Restyles the app. */
  applySystemDesign(colors: object): void;
  applyTypography(typography: object): void;
}

/** What other layers do for the configuration. Each fills in its own at the start. */
export const configUpdateHooks: UpdateHooks = {
  applySystemDesign: () => {},
  applyTypography: () => {},
};
