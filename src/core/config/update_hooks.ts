interface UpdateHooks {
  /** Restyles the app. */
  applySystemDesign(colors: object): void;
  applyTypography(typography: object): void;
  /** Deals with an error that means the end of the member's session. */
  checkLogoutNeeded(error: unknown): Promise<unknown>;
}

/** What other layers do for the configuration. Each fills in its own at the start. */
export const configUpdateHooks: UpdateHooks = {
  applySystemDesign: () => {},
  applyTypography: () => {},
  checkLogoutNeeded: async () => undefined,
};
