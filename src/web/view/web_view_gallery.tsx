import { observer } from "mobx-react-lite";
import { useState } from "react";
import { resolveResourcePath } from "#/core/assets/resource_kit";
import { settings } from "#/core/settings";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { appNavigator } from "#/toolkit/navigator";
import { confirmLeaveBooking } from "./confirm_leave_booking";
import type { WebViewArguments } from "./web_view_routes";

const partner = settings.webSite.replace(/\/\/.*?(?=:|$)/, "//www.partner.localhost");

const payment: WebViewArguments = {
  title: "Payment",
  url: `${settings.paymentSite}/booking/ORDER1/payment`,
  bridgeScripts: [resolveResourcePath("paymentBridge.js")],
  injectJSOnLoadStop: true,
};

const pages: Readonly<Record<string, WebViewArguments>> = {
  "Pay in a booking": { ...payment, isBookingFlow: true, showCartIcon: true },
  "Pay in check-in": {
    ...payment,
    disableBackButton: true,
    onlyWithBaseUrlHasCloseButton: true,
    pullRefreshAtContains: ["never"],
  },
  "Pay, posted": { ...payment, method: "POST", requestBody: "lastName=Ashworth&lang=en-GB" },
  "Pay on a site that isn't listed": { ...payment, url: `${partner}/calls` },
  Links: {
    title: "Links",
    url: `${settings.webSite}/links`,
    enableLegacyBridge: true,
    headers: { Authorization: "Bearer secret" },
  },
  "Is it you?": {
    title: "My account",
    url: `${settings.memberSite}/VTX-NOAUTH/dpappverify`,
    enableLegacyBridge: true,
    accepts: "verify",
  },
  "Change contact details": {
    title: "My account",
    url: `${settings.memberSite}/VTX-NOAUTH/dpAppUpdateContact`,
    enableLegacyBridge: true,
  },
  "Somebody else's page": { title: "Partner", url: `${partner}/calls`, enableLegacyBridge: true },
  "Files of somebody else": { title: "Partner", url: `${partner}/files` },
  "A document of our own": { title: "Our own", url: "<h1>Hello</h1><p>No origin</p>", method: "DATA" },
  "A site that doesn't answer": { title: "Nowhere", url: "http://nowhere.localhost:9/" },
};

/** Hosted pages in the app, and what each closes with. */
export default observer(function WebViewGallery() {
  const [answer, setAnswer] = useState("");
  const open = async (args: WebViewArguments) =>
    setAnswer(JSON.stringify(await appNavigator.open("/webview", args)) ?? "nothing");
  return (
    <>
      <output aria-label="Answer">{answer}</output>
      <AppButton label="Sign in" onPress={() => appNavigator.open("/login")} />
      {Object.entries(pages).map(([label, args]) => (
        <AppSecondaryButton key={label} label={label} onPress={() => open(args)} />
      ))}
      <AppSecondaryButton
        label="Leave a booking"
        onPress={async () => setAnswer(String(await confirmLeaveBooking({ confirm: () => {} })))}
      />
    </>
  );
});
