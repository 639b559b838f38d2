/** A page with a mistake in it. */
export default function FailingPage(): never {
  throw new Error("This page fails on purpose");
}
