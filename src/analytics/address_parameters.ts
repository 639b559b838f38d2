/** A parameter of an address, with its text as it stands there. */
export interface AddressParameter {
  readonly name: string;
  readonly text: string;
}

export const addressParameter = (name: string, value: string): AddressParameter => ({
  name,
  text: `${encodeURIComponent(name)}=${encodeURIComponent(value)}`,
});

/** Changes the parameters of an address. Those that stay keep their text, and path and fragment stay, too. */
export function editParameters(
  address: string,
  edit: (parameters: readonly AddressParameter[]) => readonly AddressParameter[],
): string {
  const { path, query, fragment } = splitAddress(address);
  const edited = edit(readParameters(query)).map(({ text }) => text);
  return path + (edited.length ? `?${edited.join("&")}` : "") + fragment;
}

export function splitAddress(address: string): { path: string; query: string; fragment: string } {
  const [, path = "", query = "", fragment = ""] = /^([^?#]*)(?:\?([^#]*))?(.*)$/s.exec(address) ?? [];
  return { path, query, fragment };
}

export const readParameters = (query: string): AddressParameter[] =>
  query
    .split("&")
    .filter(Boolean)
    .map((text) => ({ name: decodeParameter(text.replace(/=.*/s, "")), text }));

export const parameterValue = ({ text }: AddressParameter): string =>
  decodeParameter(text.replace(/^[^=]*=?/, ""));

/** A decoded parameter. What can't be decoded stays as it is. */
export function decodeParameter(text: string): string {
  try {
    return decodeURIComponent(text.replaceAll("+", " "));
  } catch {
    return text;
  }
}
