import type { ComponentType } from "react";
import { routes } from "#/toolkit/routes";

declare module "#/toolkit/routes" {
  interface RouteArguments {
    "/gallery": NoArguments;
    "/gallery_entry": { title: string; View: ComponentType };
    "/gallery_counter": { start?: number };
    "/gallery_failing": NoArguments;
    "/gallery_missing": NoArguments;
  }
  interface RouteAnswers {
    "/gallery_counter": number;
  }
}

/** Test pages, in every build but the one that people get. */
export const galleryRoutes = routes(
  import.meta.env.APP_ENVIRONMENT === "PROD"
    ? {}
    : {
        "/gallery": () => import("./gallery_page"),
        "/gallery_entry": () => import("./gallery_entry_page"),
        "/gallery_counter": () => import("./counter_page"),
        "/gallery_failing": () => import("./failing_page"),
        "/gallery_missing": () => import(/* @vite-ignore */ `${window.location.origin}/missing.js`),
      },
);
