/** What actions tell of the signed-in member, and what banners are chosen by. */
export interface MemberContext {
  readonly peloraId?: string | null | undefined;
  readonly dateOfBirth?: string | null | undefined;
  readonly tier?: string | null | undefined;
}

/** The way to the signed-in member, who is known further up: the member session sets this at the start. */
export const memberContext: { read: () => MemberContext } = { read: () => ({}) };
