import type { PointServiceCatalogueItem } from "#/loyalty/points/records/point_service_catalogue";
import { currencyOf, PointServiceForm } from "./point_service_form";

/** Points come in several products, of which people choose one. */
export class BuyPointsForm extends PointServiceForm {
  constructor() {
    super("buyPeloraPoints");
  }

  override offer(products: readonly PointServiceCatalogueItem[]): void {
    super.offer(products);
    this.choose(undefined);
  }

  protected override get leastTyped(): number {
    return this.minimum;
  }

  /** The currency that people will pay in. Before a product is chosen, the first one tells it. */
  override get currency(): string {
    return currencyOf(this.product ?? this.products[0]);
  }

  override get balance(): undefined {
    return undefined;
  }
}
