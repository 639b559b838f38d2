import { observable, observableRef } from "mobx";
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

/** How a field stands, whether or not people have read so. */
export interface FieldState {
  readonly element: () => HTMLElement | null;
  readonly label: string;
  readonly isEmpty: boolean;
  /** Whether the form can't go on with what stands there. */
  readonly isWrong: boolean;
}

/** What people have entered in a field, and would lose. */
export class Entered {
  @observableRef accessor read = () => "";
  @observable accessor #before: string | undefined;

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
  readonly #entered = observable.set<Entered>([], { deep: false });
  readonly #states = observable.set<FieldState>([], { deep: false });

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

  /** Notes how a field stands until the function returned is called. */
  hear(state: FieldState): () => void {
    this.#states.add(state);
    return () => this.#states.delete(state);
  }

  /** The first field that the form can't go on with; none until people have begun with it, or others have filled in something. */
  get firstWrong(): FieldState | undefined {
    const states = [...this.#states];
    if (!this.isUnsaved && states.every(({ isEmpty }) => isEmpty)) return undefined;
    return inOrder(states.filter(({ isWrong }) => isWrong))[0];
  }

  /** Whether people have entered something that isn't saved. A card that can be folded says so. */
  get isUnsaved(): boolean {
    return [...this.#entered].some((entered) => entered.hasChanged);
  }

  /** Checks all fields; each shows its error. People are led to the first wrong one. */
  validate(): boolean {
    const wrong = inOrder(this.#fields).filter((field) => !field.check());
    if (wrong[0]) leadTo(wrong[0]);
    return wrong.length === 0;
  }

  /** Hands each field's text to its `onSaved`. */
  save(): void {
    for (const field of inOrder(this.#fields)) field.save?.();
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
    if (hasChanged || this.isUnsaved) void askToLeave(step);
    else step();
    return true;
  }

  /** Leads to the next field that takes the focus, for the "next" key of a keyboard. Answers whether there is any. */
  focusAfter(element: HTMLElement): boolean {
    const fields = inOrder(this.#fields);
    const place = fields.findIndex((field) => field.element()?.contains(element));
    return fields.slice(place + 1).some((field) => {
      field.focus();
      return field.element()?.contains(document.activeElement);
    });
  }
}

/** Fields in the order of the page. Sections come and go, so the page knows it better than the form. */
function inOrder<Field extends Pick<FormField, "element">>(fields: Iterable<Field>): Field[] {
  const place = (field: Field) => field.element() ?? document.body;
  return [...fields].sort((one, other) =>
    place(one).compareDocumentPosition(place(other)) & Node.DOCUMENT_POSITION_FOLLOWING ? -1 : 1,
  );
}

function leadTo(field: FormField): void {
  field.focus();
  const calm = matchMedia("(prefers-reduced-motion: reduce)").matches;
  field.element()?.scrollIntoView({ block: "center", behavior: calm ? "instant" : "smooth" });
}
