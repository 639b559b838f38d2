import { observer } from "mobx-react-lite";
import { settings } from "#/core/settings";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { openLinkTarget } from "./link_router";

const site = settings.webSite;
const foreign = site.replace(/\/\/.*?(?=:|$)/, "//www.partner.localhost");
const carried = (address: string) => `url=${encodeURIComponent(address)}`;

/** One link of each kind, by what it does. */
const links: Readonly<Record<string, string>> = {
  "A page with its argument": `${site}/zqvoucher_search_page?from_main_page=true`,
  "A page by its name alone": "/flight_status",
  "A tab": `${site}/my_trips`,
  "The profile tab as the only page": `${site}/summary`,
  "A page that needs more than a link can bring: home": `${site}/check_in_flow?journeyId=1`,
  "A page in the middle of a booking: home": `${site}/cart_page`,
  "The settings of notifications: the menu": `${site}/setting_notification`,
  "A document": `${site}/pdf_viewer?${carried(`${site}/rules.pdf`)}&title=Rules`,
  "A page of the airline, in the app": `${site}/webview?${carried(`${site}/baggage`)}`,
  "The same with the member's token": `${site}/webview-sapphire?${carried(`${site}/baggage`)}`,
  "A page of the airline, in the browser": `${site}/customTabs?${carried(`${site}/baggage`)}`,
  "A stranger's page": `${foreign}/cars`,
  "A stranger's page that wants the member's token: in the browser, without": `${site}/webview-sapphire-basicauth?${carried(`${foreign}/cars`)}`,
  "A page that nobody knows: nothing": `${site}/unheard_of`,
  "No secure address: nothing": "tel:+440000000",
};

export default observer(function SampleLinksGallery() {
  return Object.entries(links).map(([label, link]) => (
    <AppSecondaryButton key={label} label={label} onPress={async () => void (await openLinkTarget(link))} />
  ));
});
