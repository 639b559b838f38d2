import type { PageModule } from "#/toolkit/routes";
import { type TabPage, tabs } from "./tab_page";

const files = import.meta.glob<TabPage>(["/src/**/*_tab.ts"], { eager: true, import: "default" });

const pages = Object.values(files);

/** The code of a tab's page. Until its feature has one, a plain page stands there. */
export function loadTabPage(index: number): Promise<PageModule> {
  const page = pages.find(({ route }) => route === tabs[index]?.route);
  return page ? page.load() : import("./missing_tab_page");
}
