import type { ReactNode } from "react";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/gallery": NoArguments;
    "/gallery_entry": { title: string; draw: () => ReactNode };
    "/gallery_counter": { start?: number };
    "/gallery_failing": NoArguments;
    "/gallery_missing": NoArguments;
  }
  interface RouteAnswers {
    "/gallery_counter": number;
  }
}

/** The gallery's pages, in every build but the one that people get. */
export const galleryRoutes = routes(
  import.meta.env.APP_ENVIRONMENT === "PROD"
    ? {}
    : {
        "/gallery": () => import("./gallery_page"),
        "/gallery_entry": {
          load: () => import("./gallery_entry_page"),
          args: { title: "text", draw: "function" },
        },
        "/gallery_counter": { load: () => import("./counter_page"), args: { start: "integer?" } },
        "/gallery_failing": () => import("./failing_page"),
        "/gallery_missing": () => import(/* @vite-ignore */ `${window.location.origin}/missing.js`),
      },
);
