import { readAddress } from "#/core/addresses";
import { savedCountryCode } from "#/core/config/languages";
import { reportFailure } from "#/core/http/api_error";
import { addCardToSamsungWallet, hasSamsungWallet } from "#/platform/samsung_wallet";
import { walletSettings } from "./wallet_settings";

/** Whether people can put passes into the phone's wallet. */
export async function takesWalletCards(): Promise<boolean> {
  const { partnerCode, impressionLink, clickLink } = walletSettings;
  const countryCode = savedCountryCode();
  if (!partnerCode || !impressionLink || !clickLink || !countryCode) return false;
  return hasSamsungWallet({ countryCode, partnerCode }, impressionLink);
}

/** Hands the card behind a link to the wallet. Answers whether it has taken it. */
export async function addCardOfLink(link: string): Promise<boolean> {
  const [cardId, cardData] = [samsungCardIdOf(link), samsungCardDataOf(link)];
  if (!cardId || !cardData) return false;
  try {
    return await addCardToSamsungWallet(cardId, cardData, walletSettings.clickLink);
  } catch (failure) {
    reportFailure(failure);
    return false;
  }
}

/** The id of a card in a link: the end of a path of three parts or more. */
export function samsungCardIdOf(link: string): string | undefined {
  const parts = readAddress(link)?.pathname.split("/").filter(Boolean) ?? [];
  return parts.length < 3 ? undefined : parts.at(-1);
}

const DATA = "?cdata=";

/** The data of a card in a link. It can also stand behind a "#", where no server gets to see it. */
export function samsungCardDataOf(link: string): string | undefined {
  const place = link.lastIndexOf(DATA);
  return place < 0 ? undefined : link.slice(place + DATA.length).split("&")[0];
}
