const HIDDEN = "xxxxx";

/** Hides the middle of what stands before the "@": "imxxxxxth@example.com". */
export function maskEmailAddress(email: string | null | undefined): string {
  const length = email?.indexOf("@") ?? -1;
  if (!email || length < 1) return "";
  const end = length === 1 ? 1 : Math.floor((4 * length) / 5);
  return email.slice(0, Math.ceil(length / 5)) + HIDDEN + email.slice(end);
}

/** Hides the middle of a number: "77xxxxxx42". */
export function maskPhoneNumber(number: string | null | undefined): string {
  if (!number) return "";
  const start = Math.ceil(number.length / 5);
  const end = Math.max(start, Math.floor((4 * number.length) / 5));
  return number.slice(0, start) + "x".repeat(end - start) + number.slice(end);
}
