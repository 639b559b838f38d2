import { askToLeave } from "./ask_to_leave";

/** One field as its form knows it. */
export interface FormField {
  /** The element of the whole field, with its error line. */
  readonly element: () => HTMLElement | null;
  /** Shows what is wrong, if anything, and answers whether the form may go on. */
  readonly check: () => boolean;
  /** Takes the focus after a check that found this field wrong. */
  readonly focus: () => void;
  readonly save?: () => void;
}

/** What people have entered in a field, and would lose. */
export class Entered {
  read = () => "";
  #before: string | undefined;

  get hasChanged(): boolean {
    return this.#before !== undefined && this.#before !== this.read();
  }

  /** Notes what stands in the field before people change it. */
  begin(): void {
    this.#before ??= this.read();
  }

  /** Notes that what stands in the field isn't lost any more. */
  keep(): void {
    this.#before = undefined;
  }
}

/** How a controller reaches the fields of its `AppForm`. What they hold lies with the controller itself. */
export class FormKey {
  readonly #fields = new Set<FormField>();
  readonly #entered = new Set<Entered>();

  /** Lets a field take part in the form until the function returned is called. */
  add(field: FormField): () => void {
    this.#fields.add(field);
    return () => this.#fields.delete(field);
  }

  /** Lets something that people can change take part in the form, as `add` does with a field. */
  follow(entered: Entered): () => void {
    this.#entered.add(entered);
    return () => this.#entered.delete(entered);
  }

  /** Checks all fields; each shows its error. People are led to the first wrong one. */
  validate(): boolean {
    const wrong = this.#inOrder().filter((field) => !field.check());
    if (wrong[0]) leadTo(wrong[0]);
    return wrong.length === 0;
  }

  /** Hands each field's text to its `onSaved`. */
  save(): void {
    for (const field of this.#inOrder()) field.save?.();
  }

  /** Notes that the entries have served their purpose, though they stay in sight: nobody is asked any more before they leave. */
  keep(): void {
    for (const entered of this.#entered) entered.keep();
  }

  /**
   * Leads back from the form to where it was opened, for the `onBack` of a page: `step` does that, once people have agreed to lose what
   * they have entered. Answers false while another tab is in front. With `hasChanged`, the page knows of entries from before its fields
   * were drawn.
   */
  leadBack(step: () => void, hasChanged = false): boolean {
    const [field] = this.#fields;
    if (!field?.element() || field.element()?.closest("[hidden]")) return false;
    if (hasChanged || [...this.#entered].some((entered) => entered.hasChanged)) void askToLeave(step);
    else step();
    return true;
  }

  /** Leads to the field after this one, for the "next" key of a keyboard. */
  focusAfter(element: HTMLElement): void {
    const fields = this.#inOrder();
    fields[fields.findIndex((field) => field.element()?.contains(element)) + 1]?.focus();
  }

  /** The fields in the order of the page. Sections come and go, so the page knows it better than the form. */
  #inOrder(): FormField[] {
    const place = (field: FormField) => field.element() ?? document.body;
    return [...this.#fields].sort((one, other) =>
      place(one).compareDocumentPosition(place(other)) & Node.DOCUMENT_POSITION_FOLLOWING ? -1 : 1,
    );
  }
}

function leadTo(field: FormField): void {
  field.focus();
  const calm = matchMedia("(prefers-reduced-motion: reduce)").matches;
  field.element()?.scrollIntoView({ block: "center", behavior: calm ? "instant" : "smooth" });
}
