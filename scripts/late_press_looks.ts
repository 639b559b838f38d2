import type { Plugin } from "vite";

/** Has all looks of pressed controls wait for the answer to a short tap. `answered_first.ts` tells why, and sets the mark. */
export const latePressLooks = (): Plugin => ({
  name: "late-press-looks",
  // Before the names of classes change.
  enforce: "pre",
  transform: {
    filter: { id: /\.css$/, code: ":active" },
    // Without weight of its own, no rule comes to win over another.
    handler: (code) => ({
      code: code.replaceAll(":active", ":active:where(:not([data-tapped]))"),
      map: null,
    }),
  },
});
