import type { Timing } from "./timing";
import { translate } from "./translations";

export default {
  name: "a thousand texts looked up",
  limit: 10,
  run: () => {
    for (let times = 0; times < 1000; times++) translate("loading_label");
  },
} satisfies Timing;
