const KEPT = 100;

/** What a browser keeps of the entries a phone would send off: the last hundred, for developers and tests. */
export class KeptEntries<Entry> {
  readonly all: Entry[] = [];

  add(entry: Entry): void {
    this.all.push(entry);
    if (this.all.length > KEPT) this.all.shift();
  }
}
