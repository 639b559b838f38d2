/**
 * An encrypted text is the base64url form of a nonce and one or more pieces, each followed by its tag. A text
 * of up to 1 MiB is a single piece, so its length tells how a longer one was cut.
 */
const NONCE_SIZE = 12;
const TAG_SIZE = 16;
const LARGEST_WHOLE = 1_048_576;
const PIECE_SIZE = 262_144;

type Bytes = Uint8Array<ArrayBuffer>;

export async function encryptText(key: CryptoKey, text: string): Promise<string> {
  const clear = new TextEncoder().encode(text);
  const nonce = crypto.getRandomValues(new Uint8Array(NONCE_SIZE));
  const pieces = cut(clear, clear.length > LARGEST_WHOLE ? PIECE_SIZE : LARGEST_WHOLE);
  const encrypted = await Promise.all(
    pieces.map((piece, place) =>
      crypto.subtle.encrypt({ name: "AES-GCM", iv: pieceNonce(nonce, place) }, key, piece),
    ),
  );
  return toBase64Url([nonce, ...encrypted.map((piece) => new Uint8Array(piece))]);
}

/**
 * The error of a value that has been changed, or was encrypted with another key. After any other failure the value is still
 * there, whole.
 */
export class DamagedValueError extends Error {
  override readonly name = "DamagedValueError";
}

/** Reads an encrypted text. Rejects with a `DamagedValueError` when it can't be decrypted. */
export const decryptText = (key: CryptoKey, encrypted: string): Promise<string> =>
  decrypt(key, encrypted).catch((cause) => {
    throw new DamagedValueError("A value can't be decrypted", { cause });
  });

async function decrypt(key: CryptoKey, encrypted: string): Promise<string> {
  const bytes = fromBase64Url(encrypted);
  const nonce = bytes.subarray(0, NONCE_SIZE);
  const sealed = bytes.subarray(NONCE_SIZE);
  const isWhole = sealed.length <= LARGEST_WHOLE + TAG_SIZE;
  const pieces = cut(sealed, (isWhole ? LARGEST_WHOLE : PIECE_SIZE) + TAG_SIZE);
  const decryptPieces = (nonceAt: (place: number) => Bytes) =>
    Promise.all(
      pieces.map((piece, place) =>
        crypto.subtle.decrypt({ name: "AES-GCM", iv: nonceAt(place) }, key, piece),
      ),
    );
  const clear = await decryptPieces((place) => pieceNonce(nonce, place)).catch((error) => {
    if (isWhole) throw error;
    // Earlier versions used the same nonce for all pieces.
    return decryptPieces(() => nonce);
  });
  const decoder = new TextDecoder("utf-8", { fatal: true, ignoreBOM: true });
  return clear.map((piece) => decoder.decode(piece, { stream: true })).join("") + decoder.decode();
}

/**
 * The nonce of one piece: the stored one with the piece's place mixed into its last four bytes, since none may be used twice.
 */
function pieceNonce(nonce: Bytes, place: number): Bytes {
  const own = nonce.slice();
  const end = new DataView(own.buffer, NONCE_SIZE - 4);
  end.setUint32(0, end.getUint32(0) ^ place);
  return own;
}

/** Cuts bytes into pieces. There is at least one, if an empty one. */
function cut(bytes: Bytes, size: number): Bytes[] {
  const count = Math.max(1, Math.ceil(bytes.length / size));
  return Array.from({ length: count }, (_, place) => bytes.subarray(place * size, (place + 1) * size));
}

function toBase64Url(parts: readonly Bytes[]): string {
  // More bytes at once would be too many arguments, and spread they would take the page twenty times as long.
  const characters = parts
    .flatMap((part) => cut(part, 8192))
    .map((some): string => Reflect.apply(String.fromCharCode, String, some));
  return btoa(characters.join("")).replaceAll("+", "-").replaceAll("/", "_");
}

function fromBase64Url(text: string): Bytes {
  const characters = atob(text.replaceAll("-", "+").replaceAll("_", "/"));
  const bytes = new Uint8Array(characters.length);
  for (let place = 0; place < bytes.length; place++) bytes[place] = characters.charCodeAt(place);
  return bytes;
}
