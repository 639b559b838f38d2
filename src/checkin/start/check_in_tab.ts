import type { TabPage } from "#/pages/navigation/tab_page";

export default { route: "/check_in", load: () => import("./check_in_tab_page") } satisfies TabPage;
