import { tagOfLocale } from "#/core/locale_names";
import { currentLocale } from "#/toolkit/translations";
import type { PlaceholderContentConfig } from "./page_sections";

export interface PageBanner {
  /** The name of the banner in tracking. */
  readonly placeholderId: string;
  /** The address of the picture. */
  readonly url: string;
  /** The text for screen readers. */
  readonly alt: string;
  /** The address that a tap opens. */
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

/** The airline's notice in the middle of a page, in the language of the app. */
export function pageNotice(config: PlaceholderContentConfig | undefined): string | undefined {
  const contents = (config?.shouldDisplay && config.attributes?.middle?.attributes?.contents) || [];
  const [tag = ""] = Intl.getCanonicalLocales(tagOfLocale(currentLocale()));
  return contents.map(({ locale }) => locale?.[tag]).find((text) => text !== undefined);
}
