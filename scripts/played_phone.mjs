/** With this setting, a browser at a desk can enlarge letters alone. */
export const phoneSettings = "--blink-settings=textAutosizingEnabled=true";

/**
 * What a phone does otherwise than a browser at a desk, for a phone in airplane mode with Wi-Fi, whose people want large letters. It runs
 * in each document before all else. Whoever finds another difference adds it here.
 */
export function playPhone() {
  // Web views keep pages away from the clipboard, also after a tap.
  const writeText = async () => {
    throw new DOMException("Write permission denied.", "NotAllowedError");
  };
  Object.defineProperty(navigator, "clipboard", { value: { writeText } });

  // They enlarge the letters, and leave the room around them as it is.
  const letters = new CSSStyleSheet();
  letters.replaceSync("html { -webkit-text-size-adjust: 150% !important }");
  document.adoptedStyleSheets = [letters];
  if (window !== top) return;

  /** The phone's halves of the ports that are about this. */
  const halves = {
    AirplaneModeChecker: { checkAirplaneMode: () => ({ value: "ON" }) },
    Clipboard: {
      write({ string }) {
        window.copied = string;
      },
    },
    TextSize: {
      addListener: () => "",
      read() {
        // The half keeps the app's own web view from enlarging letters.
        letters.replaceSync("");
        return { scale: 1.5 };
      },
    },
  };
  const call = (half, method, options) => halves[half][method](options);
  window.Capacitor = {
    PluginHeaders: Object.entries(halves).map(([name, methods]) => ({
      name,
      methods: Object.keys(methods).map((method) => ({
        name: method,
        rtype: method === "addListener" ? "callback" : "promise",
      })),
    })),
    nativePromise: async (...asked) => call(...asked),
    nativeCallback: call,
  };
}
