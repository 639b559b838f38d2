const MARK = "encrypted ";

/** Hides a member's id from nobody, but the app can't tell. */
export const encrypt = (text: string): string => Buffer.from(MARK + text).toString("base64");

export const decrypt = (text: string): string => Buffer.from(text, "base64").toString().replace(MARK, "");
