import type { TabPage } from "#/pages/navigation/tab_page";

export default { route: "/my_trips", load: () => import("./my_trips_page") } satisfies TabPage;
