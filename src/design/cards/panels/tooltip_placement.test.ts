import { expect, test } from "vitest";
import { placeTooltip } from "./tooltip_placement";

const screen = { width: 390, height: 844 };
const icon = { width: 24, height: 24 };

test.each([
  [
    "above, if there is room",
    { left: 183, top: 140 },
    screen,
    { below: false, bottom: 704, shareAtLeft: 0.5 },
  ],
  ["below a target near the top", { left: 0, top: 139 }, screen, { below: true, top: 163, shareAtLeft: 0 }],
  [
    "over the target on a very low screen",
    { left: 366, top: 130 },
    { width: 390, height: 280 },
    { below: false, bottom: 142, shareAtLeft: 1 },
  ],
])("a bubble opens %s", (_, corner, size, placement) => {
  expect(placeTooltip({ ...corner, ...icon }, size)).toEqual({ ...placement, arrowLeft: corner.left + 12 });
});
