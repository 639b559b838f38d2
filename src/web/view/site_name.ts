import { readAddress } from "#/core/addresses";
import { translate } from "#/toolkit/translations";
import { originOf } from "./web_headers";

/** The name of a page's owner for people to read: its host with the port, if that can be known. */
export const siteName = (address: string): string =>
  readAddress(originOf(address))?.host || translate("webview_other_site");
