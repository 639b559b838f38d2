import { port } from "./port";

/** The partner who hands cards to the wallet. */
export interface SamsungWalletPartner {
  readonly countryCode: string;
  readonly partnerCode: string;
}

interface SamsungWallet {
  /** Makes the wallet ready, before all else. It counts that it was offered, by the address. */
  initialized(
    options: SamsungWalletPartner & { serviceType: string; impressionURL: string },
  ): Promise<{ walletSupported?: boolean; connectedImpressionUrl?: boolean }>;
  checkWallet(options: SamsungWalletPartner & { serviceType: string }): Promise<{ isSupported?: boolean }>;
  addCardToSamsungWallet(options: {
    cardId: string;
    cData: string;
    clickURL: string;
  }): Promise<{ isAdded?: boolean }>;
}

type PlayedWallet = "none" | "takes cards" | "refuses cards";
let played: PlayedWallet = "none";

const samsungWallet = port<SamsungWallet>("SamsungWallet", () => ({
  initialized: async () => ({ walletSupported: played !== "none", connectedImpressionUrl: false }),
  checkWallet: async () => ({ isSupported: played !== "none" }),
  addCardToSamsungWallet: async () => ({ isAdded: played === "takes cards" }),
}));

const serviceType = "WALLET";

let answer: Promise<boolean> | undefined;

/** Whether the phone has the wallet and it takes cards of this partner. The phone is asked once in a run. Never rejects. */
export function hasSamsungWallet(partner: SamsungWalletPartner, impressionURL: string): Promise<boolean> {
  answer ??= askWallet({ ...partner, serviceType }, impressionURL);
  return answer;
}

async function askWallet(
  partner: SamsungWalletPartner & { serviceType: string },
  impressionURL: string,
): Promise<boolean> {
  try {
    await samsungWallet.initialized({ ...partner, impressionURL });
    return (await samsungWallet.checkWallet(partner)).isSupported === true;
  } catch {
    return false;
  }
}

/** Plays a wallet from now on, for a desk, which has none. */
export function playSamsungWallet(wallet: PlayedWallet): void {
  played = wallet;
  answer = undefined;
}

/** Opens the wallet with a card. Answers whether it has taken it. */
export async function addCardToSamsungWallet(
  cardId: string,
  cData: string,
  clickURL: string,
): Promise<boolean> {
  const { isAdded } = await samsungWallet.addCardToSamsungWallet({ cardId, cData, clickURL });
  return isAdded === true;
}
