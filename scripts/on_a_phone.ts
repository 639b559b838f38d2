// Runs before each test file, first of all: the page takes itself for a phone, whose halves run in a JVM.
import nativeBridge from "@capacitor/android/capacitor/src/main/assets/native-bridge.js?raw";

const halves = import.meta.env.VITE_PHONE_HALVES;
const phone = crypto.randomUUID();
const PluginHeaders = await (await fetch(`${halves}/start?${phone}`)).json();

/** Capacitor's one thread takes calls in their order. */
let taken: Promise<unknown> = Promise.resolve();

const androidBridge = {
  /** Capacitor's own script sets it. */
  onmessage: (_answer: { data: string }) => {},
  postMessage(text: string) {
    const call = JSON.parse(text);
    if (call.type === "js.error") return;
    // The stand-in airline knows a browser by its cookie. A phone has to bring it.
    if (call.options?.headers) call.options.headers.cookie = document.cookie;
    taken = taken.then(() =>
      fetch(`${halves}/call?${phone}`, { method: "POST", body: JSON.stringify(call) }),
    );
  },
};
const answers = new EventSource(`${halves}/answers?${phone}`);
answers.onmessage = ({ data }) => androidBridge.onmessage({ data });
await new Promise((open) => answers.addEventListener("open", open));

Object.assign(window, { androidBridge, Capacitor: { isLoggingEnabled: false, Plugins: {}, PluginHeaders } });
new Function(nativeBridge)();
