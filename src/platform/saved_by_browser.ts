/** Puts a file where the browser keeps downloads. */
export function saveByBrowser(address: string, name: string): void {
  const link = document.createElement("a");
  link.href = address;
  link.download = name;
  document.body.append(link);
  link.click();
  link.remove();
}
