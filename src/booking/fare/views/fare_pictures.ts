import { settings } from "#/core/settings";

const general = `${settings.hosts.site}/content/dam/zq/dsp/general`;

/** Both are filled in by `fillPath`. */
export const FarePictures = {
  operatingAirline: `${general}/operatedairlines/icon-{0}.svg`,
  seatMap: `${general}/flightselect/mobile/{0}.png`,
} as const;
