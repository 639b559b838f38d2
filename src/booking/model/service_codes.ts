import type { OrderService } from "./order_lines";
import type { ServiceDescription } from "./services_catalogue";

/** The code for the kind of a service in a catalogue or an order: "XBAG", "TIME", … Empty when it doesn't say. */
export const serviceCode = ({
  descriptions,
}: {
  readonly descriptions?: readonly ServiceDescription[] | undefined;
}): string => descriptions?.find(({ type }) => type === "shortText")?.content ?? "";

/** The name that the airline gives to a service in a catalogue or an order. Empty when it doesn't say. */
export const serviceName = ({
  descriptions,
}: {
  readonly descriptions?: readonly ServiceDescription[] | undefined;
}): string => descriptions?.find(({ type }) => type === "longText")?.content ?? "";

/** The code under which a service is configured and compared: extra baggage has two. */
export const normaliseServiceCode = (code: string): string => (code === "XBAG" ? "C0AA" : code);

/** The code of an order's line on the extras pages: baggage that came with a bundle isn't extra baggage there. */
export const orderLineCode = (line: OrderService): string =>
  line.packServiceId === undefined ? normaliseServiceCode(serviceCode(line)) : serviceCode(line);
