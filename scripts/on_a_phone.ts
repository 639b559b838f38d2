// This runs before each test file, first of all: the page takes itself for a phone, whose halves run in a JVM.
import nativeBridge from "@capacitor/android/capacitor/src/main/assets/native-bridge.js?raw";

// With less than 1 GB free, a phone's web view gives pages no database. So nothing may need one.
IDBFactory.prototype.open = () => {
  throw new DOMException("The phone is too full", "QuotaExceededError");
};

const halves = import.meta.env.VITE_PHONE_HALVES;
const phone = crypto.randomUUID();
const PluginHeaders = await (await fetch(`${halves}/start?${phone}`)).json();

/** The call before. Capacitor's one thread takes calls in their order. */
let taken: Promise<unknown> = Promise.resolve();

/**
 * An argument with the page's cookie. The stand-in airline knows a browser by that, and a phone has to bring it with each
 * request.
 */
const withCookie = (key: string, value: unknown) =>
  key === "headers" ? Object.assign(Object(value), { cookie: document.cookie }) : value;

const androidBridge = {
  /** Capacitor's own script sets this function. */
  onmessage: (_answer: { data: string }) => {},
  postMessage(text: string) {
    const call = JSON.parse(text);
    if (call.type === "js.error") return;
    const body = JSON.stringify(call, withCookie);
    taken = taken.then(() => fetch(`${halves}/call?${phone}`, { method: "POST", body }));
  },
};
const answers = new EventSource(`${halves}/answers?${phone}`);
answers.onmessage = ({ data }) => androidBridge.onmessage({ data });
await new Promise((open) => answers.addEventListener("open", open));

/** Brings a message as the phone's push service does. */
const bringMessage = (data: object) =>
  fetch(`${halves}/message?${phone}`, { method: "POST", body: JSON.stringify(data) });

const Capacitor = { isLoggingEnabled: false, Plugins: {}, PluginHeaders };
Object.assign(window, { androidBridge, bringMessage, Capacitor });
new Function(nativeBridge)();
