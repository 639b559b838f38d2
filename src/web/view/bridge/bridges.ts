import type { Bridge } from "./bridge";

const bridges = Object.values(
  import.meta.glob<Bridge>("/src/**/*_web_bridge.ts", { eager: true, import: "default" }),
);

export const bridgeHandlers = bridges.flatMap(({ handlers }) => handlers);

export const pageActions = new Map(bridges.flatMap(({ actions }) => Object.entries(actions)));
