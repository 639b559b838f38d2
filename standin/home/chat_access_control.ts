import type { Call } from "../core/call";
import { WEB_HOST } from "../hosts";
import { siteAt } from "../web/hosted_page";

const everybody = { featureIds: ["chatbot_nerys"] };

/** The airline's assistant, for guests and members alike. */
export default (call: Call) => ({
  features: {
    chatbot_nerys: {
      label: "chat_with_nerys",
      icons: { home: "icon_nerys" },
      data: {
        navigate: `${siteAt(call, WEB_HOST, "/webview")}?url=${encodeURIComponent(siteAt(call, WEB_HOST, "/chat"))}`,
      },
    },
  },
  template: {
    guest: everybody,
    login: everybody,
    blue: everybody,
    silver: everybody,
    gold: everybody,
    platinum: everybody,
  },
});
