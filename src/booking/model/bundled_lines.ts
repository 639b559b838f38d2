import type { ExtraLines } from "./extra_lines";
import type { OrderService } from "./order_lines";

/**
 * The ids of those services or seats of an order that people can remove by themselves. What came with a bundle goes with it
 * only.
 */
export function removableLineIds(
  order: ExtraLines,
  lines: readonly { readonly id?: string | undefined }[],
): string[] {
  const bundled = bundledLineIds(order);
  return lines.flatMap(({ id }) => (id && !bundled.has(id) ? [id] : []));
}

/**
 * The ids of all that came with a bundle. Bundles name their parts, or parts their bundle. A seat line for several people
 * belongs to the bundle of any of them.
 */
export function bundledLineIds({ services = [], seats = [] }: ExtraLines): ReadonlySet<string> {
  const named = services.flatMap(partIds);
  const parts = [
    ...services.filter(({ packServiceId }) => packServiceId),
    ...seats.filter(({ seatSelections }) => seatSelections?.some(({ packServiceId }) => packServiceId)),
  ];
  return new Set([...named, ...parts.flatMap(({ id }) => id ?? [])]);
}

/** Whether a bundle comes with a seat that nobody has chosen yet. People do so before they pay. */
export const lacksBundleSeat = (order: ExtraLines | undefined): boolean =>
  order?.services?.some(({ packDetails }) => packDetails?.isIncomplete) ?? false;

/** The services and seats that a bundle names as its own. */
export const partIds = ({ packDetails }: Pick<OrderService, "packDetails">): string[] => [
  ...(packDetails?.subServiceIds ?? []),
  ...(packDetails?.selectedSeatIds ?? []),
  ...(packDetails?.selectedSeatId ? [packDetails.selectedSeatId] : []),
];
