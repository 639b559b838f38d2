import type { TabPage } from "#/pages/navigation/tab_page";

export default { route: "/book_flight", load: () => import("./form/book_flight_page") } satisfies TabPage;
