import { resolveResourcePath } from "#/core/assets/resource_kit";

const held = new Map<string, HTMLImageElement>();

/**
 * Has a packaged picture there before the page that shows it: to ask for one takes a slow phone longer than to draw some
 * cards. What nothing holds, the browser forgets.
 */
export function holdPicture(name: string): void {
  requestIdleCallback(() => {
    if (held.has(name)) return;
    const picture = new Image();
    picture.src = resolveResourcePath(name);
    held.set(name, picture);
  });
}
