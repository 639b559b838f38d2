import type { TabPage } from "#/pages/navigation/tab_page";

export default { route: "/profile", load: () => import("./member_area_page") } satisfies TabPage;
