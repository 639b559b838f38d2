/** What links and notices that arrive early have to know. */
export const StartupFlags = {
  /** Whether the app has found its first real page. */
  launched: false,
};
