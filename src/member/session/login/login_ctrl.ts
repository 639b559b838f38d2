import { observable, observableRef } from "mobx";
import * as v from "valibot";
import { getMobileApiDataSource } from "../../../core/http/api_services";
import { settings } from "../../../core/settings";
import { BaseCtrl } from "../../../toolkit/base_ctrl";
import { completeLogin } from "../complete_login";
import { failureText } from "../failure_text";
import { logout } from "../logout";
import { getPeloraRemoteDataSource } from "../member_services";
import { refreshProfile } from "../profile_refresh";
import { isSignedIn } from "../signed_in";

const Members = v.object({
  members: v.array(v.object({ id: v.string(), name: v.string(), note: v.string() })),
});
type Members = v.InferOutput<typeof Members>["members"];

const SIGN_IN = `${settings.hosts.gateway}/VTX-NOAUTH`;

export class LoginCtrl extends BaseCtrl {
  @observableRef accessor members: Members | undefined;
  /** Who is being signed in. */
  @observable accessor chosen = "";
  @observable accessor failure = "";

  override onStart(): void {
    if (!isSignedIn()) void this.loadMembers();
  }

  loadMembers(): Promise<void> {
    return this.#attempt(async () => {
      const answer = await getMobileApiDataSource().call(`${SIGN_IN}/members`, {
        decoder: Members,
        signal: this.signal,
      });
      this.members = answer.body.members;
    });
  }

  async signIn(member: string): Promise<void> {
    if (this.chosen) return;
    this.chosen = member;
    await this.#attempt(async () => {
      const answer = await getMobileApiDataSource().call(`${SIGN_IN}/sign-in`, {
        method: "post",
        body: { member },
      });
      const result = await completeLogin(answer.body);
      if (result.status !== "close") this.failure = result.message;
    });
    this.chosen = "";
  }

  async refresh(): Promise<void> {
    this.failure = "";
    const profile = await refreshProfile(getPeloraRemoteDataSource("login"), { withTravellers: true });
    if (!profile) this.failure = "The profile couldn't be fetched";
  }

  async signOut(): Promise<void> {
    await logout();
    await this.loadMembers();
  }

  finish(): void {
    this.closePage();
  }

  async #attempt(run: () => Promise<void>): Promise<void> {
    this.failure = "";
    try {
      await run();
    } catch (error) {
      this.failure = failureText(error);
    }
  }
}
