import type {
  ExtraServiceCategoryConfig,
  ExtraServiceConfigData,
  ExtraServiceConfigItem,
} from "#/booking/model/extra_service_config";
import { pictureFile, type Thing } from "../design/drawings";
import { extras, FAST_TRACK, LOUNGE } from "./extras";

/** A tile of the extras page, the first one first. */
interface Tile {
  readonly code: string;
  /** Whether the tile is among the recommended ones. */
  readonly isRecommended?: boolean;
  readonly icon: string;
  readonly picture: Thing;
}

const tiles: readonly Tile[] = [
  { code: "SEAT", isRecommended: true, icon: "seat", picture: "seat" },
  { code: "BAGGAGE", isRecommended: true, icon: "baggage", picture: "case" },
  { code: "VALUE_BUNDLE", isRecommended: true, icon: "bundle", picture: "parcel" },
  { code: "SUPER_SAVER_BUNDLE", isRecommended: true, icon: "bundle", picture: "parcel" },
  { code: "PREMIUM_BUNDLE", isRecommended: true, icon: "bundle", picture: "parcel" },
  { code: "MEAL_ORDER", icon: "meal", picture: "plate" },
  { code: "EYPOML", icon: "meal", picture: "plate" },
  { code: "MEAL", icon: "meal", picture: "plate" },
  { code: "AIRPORT_SERVICES", icon: "lounge", picture: "lounge" },
  { code: "KELVARA_FASTTRACK_LOUG", icon: "lounge", picture: "lane" },
  { code: "SKORVA_AIRPORT_TRANSFER", icon: "train", picture: "train" },
  { code: "SPECIALASSISTANCE", icon: "assistance", picture: "wheelchair" },
  ...["SIN", "BKK", "LHR", "SYD", "ICN"].map((city) => ({
    code: `${city}_MULTI_ATTRACTION`,
    icon: "pass",
    picture: "ticket" as const,
  })),
  { code: "INSURANCE", icon: "insurance", picture: "umbrella" },
];

/** Menus whose dishes have pictures of their own. */
const MENUS = ["MEAL_ORDER", "EYPOML"];

/** Extras at the airport, of which people read more than their names. */
const atAirport = [LOUNGE.code, FAST_TRACK.code];

/** How the app shows everything that the catalogue holds. Pictures lie below `pictures`. */
export function extrasDisplay(pictures: string): ExtraServiceConfigData {
  const everywhere = (address: string) => ({ alt: "", desktop: address, tablet: address, mobile: address });
  const imageOf = (category: string) =>
    everywhere(`${pictures}/${pictureFile(tiles.find(({ code }) => code === category)?.picture ?? "tag")}`);
  const iconOf = (icon = "other") => `${pictures}/icons/${icon}.svg`;
  const categories = tiles.map(
    ({ code, isRecommended = false, icon }, place): ExtraServiceCategoryConfig => ({
      code,
      featureInExtraHighlight: isRecommended,
      displayPriority: place + 1,
      analyticsName: code.toLowerCase().replaceAll("_", " "),
      icon: iconOf(icon),
      image: imageOf(code),
      localization: {
        title: `global.ancillary-title.category-${code}`,
        description: `global.ancillary-description.category-${code}`,
      },
    }),
  );
  const sold = [...extras, { code: "SEAT", category: "SEAT" }, { code: "INSURANCE", category: "INSURANCE" }];
  const services = sold.map(
    ({ code, category }, place): ExtraServiceConfigItem => ({
      // The baggage that the engine calls "XBAG" is configured under another code.
      code: code === "XBAG" ? "C0AA" : code,
      type: "SERVICE",
      category,
      displayPriority: place + 1,
      quotaLimit: 1,
      icon: iconOf(tiles.find((tile) => tile.code === category)?.icon),
      image: MENUS.includes(category) ? everywhere(`${pictures}/dishes/${code}.svg`) : imageOf(category),
      localization: {
        title: `global.ancillary-title.service-${code}`,
        ...(atAirport.includes(code) && { subDescription: `global.ancillary-description.service-${code}` }),
      },
      ...(code === "XBAG" && { inputField: { type: "stepper", defaultValue: "0" } }),
    }),
  );
  return {
    categories: byCode(categories),
    services: byCode(services),
    categoryGroups: { MEALS: { combinedQuotaLimit: 2 } },
  };
}

const byCode = <Entry extends { readonly code?: string | undefined }>(entries: readonly Entry[]) =>
  Object.fromEntries(entries.map((entry) => [entry.code ?? "", entry]));
