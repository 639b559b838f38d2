import { computed, observable } from "mobx";
import { trackButtonTap } from "#/analytics/tracking";
import { openContactPage } from "#/member/session/member_check";
import { emailAddress } from "#/member/session/profile_readers";
import { SessionManager } from "#/member/session/session_manager";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { translate } from "#/toolkit/translations";
import { maskEmailAddress, maskPhoneNumber } from "./masked_contacts";

/** Where the airline reaches the member. It follows the profile, which the hosted page refreshes. */
export class ContactInformationCtrl extends BaseCtrl {
  /** The hosted page is being prepared. */
  @observable accessor isBusy = false;

  @computed get email(): string {
    return maskEmailAddress(emailAddress(SessionManager.profile));
  }

  @computed get phone(): string {
    const { cellPhoneIntCode: code, cellPhoneNumber } = SessionManager.profile;
    const number = maskPhoneNumber(cellPhoneNumber);
    return number && code ? `${code} ${number}` : number;
  }

  async openContactUpdate(): Promise<void> {
    trackButtonTap("Edit Button", "/contact_information");
    await openContactPage(translate("contact_info_title"), (isPreparing) => {
      this.isBusy = isPreparing;
    });
  }
}
