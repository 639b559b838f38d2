import { decryptText, encryptText } from "./encrypted_text";

/** The most bytes that are encrypted on the page; more would hold it up. */
const LARGEST_ON_PAGE = 102_400;

export async function encryptStoredValue(key: CryptoKey, text: string): Promise<string> {
  if (!isLarge(text)) return encryptText(key, text);
  return (await import("./large_value")).encryptLargeValue(key, text);
}

/**
 * Decrypts a stored value. Rejects with a `DamagedValueError` when the value itself can't be read. Otherwise another try may
 * help.
 */
export async function decryptStoredValue(key: CryptoKey, stored: string): Promise<string> {
  // Four of its letters are three bytes.
  if (stored.length * 0.75 <= LARGEST_ON_PAGE) return decryptText(key, stored);
  return (await import("./large_value")).decryptLargeValue(key, stored);
}

function isLarge(text: string): boolean {
  if (text.length > LARGEST_ON_PAGE) return true;
  return text.length * 3 > LARGEST_ON_PAGE && new TextEncoder().encode(text).length > LARGEST_ON_PAGE;
}
