/** For tests: ends a payment on its page, without a word to the app. */
export async function payOn(paymentUrl: string, ending: "OK" | "REFUSED" = "OK"): Promise<void> {
  const url = new URL(paymentUrl);
  url.pathname += `/${ending}`;
  await fetch(url, { method: "POST", mode: "no-cors", credentials: "include" });
}
