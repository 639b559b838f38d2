import { computed, observable, observableRef } from "mobx";
import { type PageBanner, pageBanners } from "#/booking/config/banners";
import type { ExtraServicePageConfig } from "#/booking/config/extra_service_page_config";
import type { BookingStateDataProvider } from "#/booking/engine/booking_state";
import type { Way } from "./rules/catalogue_prices";
import {
  buildLandingSections,
  type LandingOffer,
  type LandingSection,
  pricesAhead,
  type TilePrices,
  tilePrices,
} from "./rules/landing_sections";

/** The kinds of extras with their prices, as the page shows them. They follow the order, the catalogue and the configuration. */
export class LandingTiles {
  /**
   * The configuration of the page. Empty when the airline has switched everything off; nothing before its answer, which is
   * there before the others.
   */
  @observableRef accessor pageConfig: ExtraServicePageConfig | undefined;
  /** How far the tiles are. People can't do anything with them before they are in sight. */
  @observable accessor stage: "on their way" | "being drawn" | "in sight" = "on their way";
  readonly #booking: BookingStateDataProvider;

  constructor(booking: BookingStateDataProvider) {
    this.#booking = booking;
  }

  /** Whether all that the tiles are made of is there. */
  get areLoaded(): boolean {
    return this.stage !== "on their way";
  }

  @computed get sections(): readonly LandingSection[] {
    return this.#build(this.prices);
  }

  /**
   * The sections that a screen shows, for the first picture. They are there before the catalogue, as if all were on sale: what
   * is drawn unseen until then takes a slow phone less time afterwards. Banners on top take the room of two.
   */
  @computed get firstSections(): readonly LandingSection[] {
    const room = screen.height - (this.topBanners.length ? 500 : 240);
    const prices = this.areLoaded ? this.prices : this.#offer && pricesAhead(this.#offer);
    return this.#build(prices, Math.max(1, Math.ceil(room / 145)));
  }

  @computed get topBanners(): readonly PageBanner[] {
    return pageBanners(this.pageConfig?.placeholderContent, "top");
  }

  @computed get prices(): TilePrices | undefined {
    return this.#offer && tilePrices(this.#offer, this.#ways);
  }

  #build(prices: TilePrices | undefined, most?: number): readonly LandingSection[] {
    const { orderDetails: order } = this.#booking;
    if (!order || !this.#offer || !prices) return [];
    return buildLandingSections({ ...this.#offer, order }, prices, most);
  }

  /** The airline's offer, as far as it is there. */
  @computed get #offer(): LandingOffer | undefined {
    const { servicesCatalogue: catalogue = { data: {} }, extraServiceConfig } = this.#booking;
    const { pageConfig } = this;
    return pageConfig && { catalogue, config: extraServiceConfig?.data ?? {}, pageConfig };
  }

  /**
   * The flights of each direction. They stay the same as long as the order has the same flights, whatever else changes in it.
   */
  @computed({ equals: sameWays }) get #ways(): readonly Way[] {
    const { airBounds = [] } = this.#booking.orderDetails?.data ?? {};
    return airBounds.map(({ flights = [] }) => flights.map(({ id = "" }) => id));
  }
}

function sameWays(one: readonly Way[], other: readonly Way[]): boolean {
  return JSON.stringify(one) === JSON.stringify(other);
}
