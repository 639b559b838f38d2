import { computed, observable } from "mobx";
import { trackButtonTap } from "#/analytics/tracking";
import { openContactPage } from "#/member/session/member_check";
import { getPeloraRemoteDataSource, profileStanding } from "#/member/session/member_services";
import { emailAddress } from "#/member/session/profile_readers";
import { updateProfile } from "#/member/session/profile_refresh";
import { SessionManager } from "#/member/session/session_manager";
import { MemberRecord } from "#/member/upkeep/member_record";
import { BaseCtrl } from "#/toolkit/base_ctrl";
import { translate } from "#/toolkit/translations";
import { maskEmailAddress, maskPhoneNumber } from "./masked_contacts";

/** Where the airline reaches the member. It follows the profile, which the hosted page refreshes. */
export class ContactInformationCtrl extends BaseCtrl {
  /** Whether the hosted page is being prepared. */
  @observable accessor isBusy = false;
  readonly record = new MemberRecord(profileStanding, () => updateProfile(getPeloraRemoteDataSource()));

  override onStart(): void {
    void this.record.makeSure();
  }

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
    await profileStanding.changeElsewhere(() =>
      openContactPage(translate("contact_info_title"), (isPreparing) => {
        this.isBusy = isPreparing;
      }),
    );
    await this.record.makeSure();
  }
}
