/** What every page for extras takes. The order, its catalogue and how they are shown stand in the booking. */
export interface ServicePageArguments {
  /** As people read it. */
  title: string;
  /** The code of the tile that has led there. */
  category: string;
}
