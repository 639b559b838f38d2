import type { CallToAction } from "#/pages/navigation/call_to_action";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/detail_page": {
      pageTitle?: string;
      /** The heading above the text. */
      title?: string;
      imagePath?: string;
      /** The text: HTML from anywhere, or plain text. */
      content?: string;
      /** The words on the button. Without them there is none. */
      ctaLabel?: string;
      ctaValue?: CallToAction;
      /** Whether people can delete what they read. */
      showMenu?: boolean;
      /** Whether the picture is an advert, and says so. */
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
