import type { HomePart } from "./home_part";

/** What is loaded at which time: see `HomePageCtrl`. */
export type HomeData = "home" | "network";

export interface HomePlace {
  readonly name: string;
  readonly data: HomeData;
  readonly load: () => Promise<HomePart>;
}

/** In the header. */
export const bannerPlace: HomePlace = {
  name: "banners",
  data: "network",
  load: () => import("./banners/home_banners"),
};

/** Below the header, in this order. */
export const sections: readonly HomePlace[] = [
  { name: "promotions", data: "network", load: () => import("./promotions/promotion_section") },
];
