import type { HomePart } from "./home_part";

/** A place on the page whose part comes later. */
export interface HomePlace {
  readonly name: string;
  /** What it is loaded anew with: see `HomePageCtrl`. */
  readonly data: HomeData;
  readonly load: () => Promise<HomePart>;
}

export type HomeData = "home" | "network";

/** In the header. */
export const bannerPlace: HomePlace = {
  name: "banners",
  data: "network",
  load: () => import("./banners/home_banners"),
};

/** Below all that scrolls. */
export const noticePlace: HomePlace = {
  name: "notices",
  data: "home",
  load: () => import("./notices/home_notices"),
};

export const chatPlace: HomePlace = { name: "chat", data: "home", load: () => import("./chat_button") };

/** Below the header, in this order. */
export const sections: readonly HomePlace[] = [
  { name: "promotions", data: "network", load: () => import("./promotions/promotion_section") },
];

export const allPlaces = [bannerPlace, ...sections, noticePlace, chatPlace];
