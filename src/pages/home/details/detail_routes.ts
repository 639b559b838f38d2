import type { CallToAction } from "#/pages/navigation/call_to_action";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/detail_page": {
      pageTitle?: string;
      /** Above the text. */
      title?: string;
      imagePath?: string;
      /** HTML from anywhere, or plain text. */
      content?: string;
      /** Without it there is no button. */
      ctaLabel?: string;
      ctaValue?: CallToAction;
      /** Lets people delete what they read. */
      showMenu?: boolean;
      /** The picture is an advert, and says so. */
      showTargetedAdvert?: boolean;
    };
    "/general_text": { title?: string; data?: string };
  }
  interface RouteAnswers {
    "/detail_page": "delete";
  }
}

export const detailRoutes = routes({
  "/detail_page": {
    load: () => import("./detail_page"),
    args: {
      pageTitle: "text?",
      title: "text?",
      imagePath: "text?",
      content: "text?",
      ctaLabel: "text?",
      ctaValue: "object?",
      showMenu: "flag?",
      showTargetedAdvert: "flag?",
    },
  },
  "/general_text": { load: () => import("./general_text_page"), args: { title: "text?", data: "text?" } },
});
