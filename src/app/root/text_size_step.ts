import { followTextSize } from "#/platform/text_size";
import type { StartStep } from "#/toolkit/start_step";

/** Pages hold with letters up to twice as large. */
const LARGEST = 2;

/** Gives all pages the size of type that people have chosen for their phone, with the room that it takes. */
export default {
  name: "text_size",
  after: "",
  firstPageWaits: true,
  run: () =>
    followTextSize((scale) => {
      document.documentElement.style.fontSize = scale === 1 ? "" : `${Math.min(scale, LARGEST) * 100}%`;
    }),
} satisfies StartStep;
