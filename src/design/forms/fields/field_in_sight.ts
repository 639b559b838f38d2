let height = window.innerHeight;

/**
 * The page shrinks when the phone's keyboard opens, and the field in use might lie below the edge by then. The browser
 * would bring the line with the caret back into sight, but not the error below it.
 */
window.addEventListener("resize", () => {
  const hasShrunk = window.innerHeight < height;
  height = window.innerHeight;
  if (hasShrunk) document.activeElement?.closest("[data-form-field]")?.scrollIntoView({ block: "center" });
});
