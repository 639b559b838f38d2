import { textLinks } from "#/design/base/texts/text_links";
import { loadOnce } from "#/toolkit/load_once";
import type { StartStep } from "#/toolkit/start_step";

const loadCustomTabs = loadOnce(() => import("./custom_tabs"));

export default {
  name: "links",
  after: "",
  firstPageWaits: true,
  run: () => {
    textLinks.openPage = async (address) => (await loadCustomTabs()).openInCustomTab(address);
  },
} satisfies StartStep;
