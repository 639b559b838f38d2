import { routes } from "#/toolkit/routes";
import type { PdfViewerArguments } from "./pdf_viewer_ctrl";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/pdf_viewer": PdfViewerArguments;
  }
}

export const documentsRoutes = routes({
  "/pdf_viewer": {
    load: () => import("./pdf_viewer_page"),
    args: { url: "text?", title: "text?", headers: "object?", isFromLink: "flag?" },
  },
});
