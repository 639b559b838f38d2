import { StrictMode } from "react";
import { createRoot } from "react-dom/client";
import { RootApp } from "../app/root/root_app";
import { allRoutes } from "../app/root/route_tables";
import { onBackKey } from "../platform/phone_app";
import { navigator } from "../toolkit/navigator";

onBackKey(() => navigator.back());
navigator.start(allRoutes, "/pre_launch");

const root = createRoot(document.getElementById("app") as HTMLElement, { onCaughtError: reportError });
root.render(
  <StrictMode>
    <RootApp />
  </StrictMode>,
);
