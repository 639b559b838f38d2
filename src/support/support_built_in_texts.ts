import type { TranslationTables } from "#/toolkit/built_in_translations";

export default {
  en_GB: {
    letter_unanswered:
      "We don't know whether this has arrived. If you send it again, the airline may get it twice.",
    letter_send_again: "Send again",
  },
  fr_FR: {
    letter_unanswered:
      "Nous ne savons pas si votre message est arrivé. Si vous le renvoyez, la compagnie le recevra peut-être deux fois.",
    letter_send_again: "Renvoyer",
  },
} satisfies TranslationTables;
