/** What links have to know that come from outside while the app is starting. */
export const StartupFlags: {
  /** Whether the app has found its first real page. */
  launched: boolean;
  /** The latest link that came before. The main navigation opens it. */
  pendingAppLink: string | undefined;
} = { launched: false, pendingAppLink: undefined };
