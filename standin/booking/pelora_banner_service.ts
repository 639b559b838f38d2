import { Service } from "../core/service";
import { lettering } from "../design/lettering";
import { inLanguageOf } from "../home/local_content";

export const service = new Service();

/** The banner at the end of a booking's pages, with its words: a member's card above the airline's waves. */
service.site.get("/pictures/banners/pelora.webp", (call) => {
  const [first, second, more] = inLanguageOf(call)([
    "Earn Pelora points|on every flight|For flights and vouchers",
    "Gagnez des points|à chaque vol|Pour des vols et des bons",
  ]).split("|");
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 716 314" width="716" height="314">
<style>${lettering} text { font-family: Montserrat, sans-serif; fill: #fff; }</style>
<defs><linearGradient id="sky" x2="1" y2="1"><stop stop-color="#0a3568"/><stop offset="1" stop-color="#2b6cb8"/></linearGradient>
<linearGradient id="gold" x2="1" y2="1"><stop stop-color="#c79a32"/><stop offset="1" stop-color="#7d5c14"/></linearGradient></defs>
<path fill="url(#sky)" d="M0 0h716v314H0z"/>
<path fill="#fff" opacity=".07" d="M0 236c170-70 330 50 716-72v150H0zM0 276c240-50 420 30 716-36v74H0z"/>
<g transform="rotate(-9 590 160)"><rect x="474" y="86" width="226" height="142" rx="14" fill="url(#gold)"/>
<path fill="#fff" opacity=".12" d="M474 186c70-40 140 10 226-46v74q0 14-14 14H488q-14 0-14-14z"/>
<text x="492" y="122" font-size="24" font-weight="600">Pelora</text>
<rect x="492" y="150" width="34" height="26" rx="5" fill="#f4d58a"/></g>
<text x="36" y="122" font-size="36" font-weight="600">${first}</text>
<text x="36" y="168" font-size="36" font-weight="600">${second}</text>
<text x="36" y="220" font-size="25">${more}</text></svg>`;
  return new Response(drawing, { headers: { "Content-Type": "image/svg+xml", "Cache-Control": "no-cache" } });
});
