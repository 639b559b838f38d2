/** The arguments of every page for extras. The order, its catalogue and how they are shown stand in the booking. */
export interface ServicePageArguments {
  /** The page's title as people read it. */
  title: string;
  /** The code of the tile that has led there. */
  category: string;
}
