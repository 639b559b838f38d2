import type { TabPage } from "#/pages/navigation/tab_page";

export default { route: "/home", load: () => import("./home_page") } satisfies TabPage;
