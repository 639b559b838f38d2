let height = window.innerHeight;

/**
 * Keeps the field in use in sight when the phone's keyboard opens. The page shrinks then, and the field might lie below the
 * edge. The browser would bring the line with the caret back into sight, but not the error below it.
 */
window.addEventListener("resize", () => {
  const hasShrunk = window.innerHeight < height;
  height = window.innerHeight;
  if (hasShrunk) document.activeElement?.closest("[data-form-field]")?.scrollIntoView({ block: "center" });
});
