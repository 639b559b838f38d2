/**
 * Where a browser was sent when it opened the app: a link or a shortcut. It is taken out of the address bar at once, since
 * links may say whose booking they are about.
 */
const address = location.pathname === "/" ? undefined : location.href;

if (address) history.replaceState(history.state, "", `/${location.hash}`);

export const startAddress = (): string | undefined => address;
