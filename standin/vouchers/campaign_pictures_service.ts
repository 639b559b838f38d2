import { readFile } from "node:fs/promises";
import { fail } from "../core/failure";
import { Service } from "../core/service";
import { lettering } from "../design/lettering";
import { inLanguageOf } from "../home/local_content";
import { campaigns } from "./catalogue";

export const service = new Service();

/** The banner of a campaign: its landscape, and on it the words for which people tap it. */
service.site.get("/vouchers/campaigns/:name", async (call) => {
  const campaign = campaigns.find(({ id }) => call.param("name") === `${id}.webp`);
  if (!campaign) fail(404, "404", "There is no such campaign");
  const say = inLanguageOf(call);
  const landscape = await readFile(new URL(`../design/pictures/${campaign.picture}.webp`, import.meta.url));
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 716 314" width="716" height="314">
<style>${lettering} text { font-family: Montserrat, sans-serif; fill: #fff; }</style>
<defs><linearGradient id="shade"><stop stop-color="#0a3568" stop-opacity=".92"/><stop offset=".5" stop-color="#0a3568" stop-opacity=".7"/>
<stop offset="1" stop-color="#0a3568" stop-opacity="0"/></linearGradient></defs>
<image width="716" height="314" preserveAspectRatio="xMidYMid slice" href="data:image/webp;base64,${landscape.toString("base64")}"/>
<path fill="url(#shade)" d="M0 0h716v314H0z"/>
<text x="36" y="150" font-size="40" font-weight="600">${say(campaign.name)}</text>
<text x="36" y="200" font-size="26">${say(["Vouchers for your points", "Des bons pour vos points"])}</text></svg>`;
  return new Response(drawing, { headers: { "Content-Type": "image/svg+xml", "Cache-Control": "no-cache" } });
});
