import type { PlaceholderContentConfig } from "./page_sections";

export interface PageBanner {
  /** Names the banner in tracking. */
  readonly placeholderId: string;
  /** The address of its picture. */
  readonly url: string;
  /** What a screen reader says. */
  readonly alt: string;
  /** What a tap opens. */
  readonly hyperlink: string;
}

/** The banners of a place on a page. One without a picture hides them all. */
export function pageBanners(
  config: PlaceholderContentConfig | undefined,
  slot: "top" | "bottom",
): readonly PageBanner[] {
  const contents = (config?.shouldDisplay && config.attributes?.[slot]?.attributes?.contents) || [];
  const banners = contents.map(({ placeholderId = "", url = "", alt = "", hyperlink = "" }) => ({
    placeholderId,
    url,
    alt,
    hyperlink,
  }));
  return banners.every(({ url }) => url) ? banners : [];
}
