import { settings } from "#/core/settings";

/** The tenant at which members sign in, and on whose pages they change how they do. Nothing of it is secret. */
export const identitySettings = {
  host: import.meta.env.AIRLINE_IDENTITY_HOST ?? settings.memberSite,
  /**
   * The host that gives tokens, the same as `host`. At a desk, where a browser lets the app ask only its own, it is the
   * gateway.
   */
  tokenHost: import.meta.env.AIRLINE_IDENTITY_HOST ?? settings.hosts.gateway,
  tenant: import.meta.env.AIRLINE_IDENTITY_TENANT ?? "talvora",
  signInPolicy: import.meta.env.AIRLINE_SIGN_IN_POLICY ?? "B2C_1A_SIGNIN",
  connectPolicy: import.meta.env.AIRLINE_CONNECT_POLICY ?? "B2C_1A_CONNECT",
  disconnectPolicy: import.meta.env.AIRLINE_DISCONNECT_POLICY ?? "B2C_1A_DISCONNECT",
  passwordResetPolicy: import.meta.env.AIRLINE_PASSWORD_RESET_POLICY ?? "B2C_1A_PASSWORD_RESET",
  /** The client for sign-in in a browser tab. */
  appClient: import.meta.env.AIRLINE_APP_CLIENT ?? "5d1f7c0e-3a86-4b1b-9f57-2c64e0a8d913",
  /** The client for the pages in the web view. */
  hostedClient: import.meta.env.AIRLINE_HOSTED_CLIENT ?? "b7a2e4d8-90c5-4f3e-8a1d-61f0c93e7b25",
  /** The address that leads back from the browser tab to the app. */
  redirectAddress: import.meta.env.AIRLINE_REDIRECT_ADDRESS ?? "talvora://main/",
} as const satisfies Record<string, string>;

/** What a client wants its tokens to be good for. */
export const scopeOf = (client: string): string => `openid ${client} offline_access`;
