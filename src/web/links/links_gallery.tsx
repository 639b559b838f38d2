import { observer } from "mobx-react-lite";
import { settings } from "#/core/settings";
import { HtmlNotice } from "#/design/base/notices/html_notice";

const partner = settings.webSite.replace(/\/\/.*?(?=:|$)/, "//www.partner.localhost");

const html = `Read <a href="${settings.webSite}/baggage?size=1&size=2#bags">our rules for baggage</a> or
  <a href="${partner}/cars?pickup=LHR">rent a car</a>.`;

/** Links out of the app: one to the airline's own site, one to somebody else's. */
export default observer(function LinksGallery() {
  return <HtmlNotice type="info" message={{ title: "Before you fly", html }} />;
});
