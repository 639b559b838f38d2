import { settings } from "#/core/settings";

interface WalletSettings {
  /** The number by which the wallet knows the airline. */
  readonly partnerCode: string;
  /** Addresses by which the wallet counts how often it is offered and chosen. */
  readonly impressionLink: string;
  readonly clickLink: string;
}

const isAtDesk = import.meta.env.AIRLINE_ENGINE === undefined;
const atDesk = (value: string): string => (isAtDesk ? value : "");

/** What the wallet needs to know of the airline. Without it nobody is offered the wallet. The stand-in airline has its own. */
export const walletSettings: WalletSettings = {
  partnerCode: import.meta.env.AIRLINE_SAMSUNG_WALLET_PARTNER ?? atDesk("4000000000000000001"),
  impressionLink:
    import.meta.env.AIRLINE_SAMSUNG_WALLET_IMPRESSION ??
    atDesk(`${settings.webSite}/statistics/impression/addtowlt`),
  clickLink:
    import.meta.env.AIRLINE_SAMSUNG_WALLET_CLICK ?? atDesk(`${settings.webSite}/statistics/click/addtowlt`),
};
