/** The part of the package that draws Code 128. The package describes itself only as a whole. */
declare module "jsbarcode/bin/barcodes/CODE128/index.js" {
  export class CODE128 {
    constructor(text: string, options: object);
    valid(): boolean;
    /** The modules from left to right, "1" for a dark one. */
    encode(): { readonly data: string };
  }
}
