import type { PricedLine, PricedService } from "./extras_cost";
import type { OrderService } from "./order_lines";

type Text = string | undefined;

// The lines of an order beside its flights, as far as they are the same before and after the payment.

export interface ExtraServiceLine extends PricedService, Pick<OrderService, "packDetails"> {
  readonly id?: Text;
  readonly type?: Text;
  readonly travelerId?: Text;
  readonly flightIds?: readonly string[] | undefined;
  readonly quantity?: number | undefined;
  readonly packServiceId?: Text;
  readonly parameters?: readonly { readonly value?: Text }[] | undefined;
}

export interface ExtraSeatLine extends PricedLine {
  readonly id?: Text;
  readonly flightId?: Text;
  readonly seatSelections?: readonly ExtraSeat[] | undefined;
}

interface ExtraSeat {
  readonly seatNumber?: Text;
  readonly travelerId?: Text;
  readonly isChargeable?: boolean | undefined;
  readonly packServiceId?: Text;
}

export interface ExtraInsuranceLine extends PricedLine {
  readonly id?: Text;
  readonly productCode?: Text;
}

export interface ExtraLines {
  readonly seats?: readonly ExtraSeatLine[] | undefined;
  readonly services?: readonly ExtraServiceLine[] | undefined;
  readonly insurances?: readonly ExtraInsuranceLine[] | undefined;
}
