import { action, observable } from "mobx";
import { onSignedOut } from "#/member/session/session_events";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { translate } from "#/toolkit/translations";

/** What people type or choose to find their booking. */
export class CheckInFormCtrl extends BaseCtrl {
  /** Whether the reference is the number of an e-ticket. */
  @observable accessor byTicket = false;
  @observable accessor reference = "";
  @observable accessor lastName = "";
  @observable accessor firstName = "";
  /** What people have typed with the other option, for when they come back to it. */
  #other = NOTHING;

  override onStart(): void {
    this.own(onSignedOut(() => this.clear()));
  }

  get isEmpty(): boolean {
    return !this.reference && !this.lastName && !this.#other.reference;
  }

  get referenceLabel(): string {
    return translate(this.byTicket ? "check_in_pnr_eticket_label" : "check_in_pnr_booking_ref_label");
  }

  get referenceLength(): number {
    return this.byTicket ? TICKET_LENGTH : BOOKING_LENGTH;
  }

  /** Fills the form with another booking. A first name that was typed for the one before goes. */
  @action fill(reference: string, lastName: string, firstName = ""): void {
    if (reference) this.byTicket = reference.length > BOOKING_LENGTH;
    // Links may have it in small letters.
    this.reference = reference.toUpperCase();
    this.lastName = lastName;
    this.firstName = firstName;
    this.#other = NOTHING;
  }

  /**
   * Changes between booking references and ticket numbers. Each option has its own reference. Where one of them is a choice of
   * trips, the last name comes with that.
   */
  @action chooseOption(byTicket: boolean, sharesLastName: boolean): void {
    const { reference, lastName } = this;
    this.byTicket = byTicket;
    this.reference = this.#other.reference;
    this.firstName = "";
    if (!sharesLastName) this.lastName = this.#other.lastName;
    this.#other = { reference, lastName };
  }

  clear(): void {
    this.fill("", "");
  }

  /** What is wrong with a reference, in words for people. */
  findReferenceError(text: string): string | undefined {
    if (!text) return `${this.referenceLabel} ${translate("form_empty_error")}`;
    if (this.byTicket && /^[a-z]/i.test(text)) return translate("check_in_eticket_error");
    if (text.length >= this.referenceLength) return undefined;
    return translate(this.byTicket ? "check_in_eticket_error" : "check_in_pnr_error");
  }
}

const NOTHING = { reference: "", lastName: "" };

const BOOKING_LENGTH = 6;
const TICKET_LENGTH = 13;
