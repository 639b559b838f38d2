import { textLinks } from "#/design/base/texts/text_links";
import type { StartStep } from "#/toolkit/start_step";

export default {
  name: "links",
  after: "",
  firstPageWaits: true,
  run: () => {
    textLinks.openPage = async (address) => (await import("./custom_tabs")).openInCustomTab(address);
  },
} satisfies StartStep;
