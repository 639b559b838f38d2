import { memberTokens } from "#/core/http/member_tokens";

/** An answer, or nothing when somebody has signed in or out since it was asked for: then it's another member's. */
export async function askForSession<Answer>(ask: () => Promise<Answer>): Promise<Answer | undefined> {
  const { session } = memberTokens;
  const answer = await ask();
  return session === memberTokens.session ? answer : undefined;
}
