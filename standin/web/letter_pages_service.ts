import { Service } from "../core/service";
import { LOGIN_HOST, WEB_HOST } from "../hosts";
import { addPages } from "./site_page";

/** Pages on which people send something to the airline. */
export const service = new Service();

addPages(service.host(WEB_HOST), {
  // Nobody becomes a companion by this form.
  "/companion-nomination": {
    title: ["Nominate your companion", "Désignez votre compagnon"],
    lines: [],
    form: {
      fields: [
        { label: ["Name", "Nom"], name: "name" },
        { label: ["Marriage certificate", "Acte de mariage"], name: "certificate", type: "file" },
        {
          label: ["Passport or identity card", "Passeport ou carte d'identité"],
          name: "identity",
          type: "file",
        },
      ],
      button: ["Send", "Envoyer"],
      news: [
        "Your nomination has arrived. We read your documents within ten working days, and write to you.",
        "Votre demande est bien arrivée. Nous lisons vos documents sous dix jours ouvrés et vous écrivons.",
      ],
    },
  },
  "/claim-missing-points": {
    title: ["Claim missing points", "Réclamer des points"],
    lines: [
      [
        "Points come within three days of your flight. Are yours still missing?",
        "Les points arrivent dans les trois jours qui suivent votre vol. Les vôtres manquent encore ?",
      ],
    ],
    form: {
      fields: [
        {
          label: ["Flight number", "Numéro de vol"],
          name: "flight",
          pattern: " *[A-Za-z]{2} ?[0-9]{1,4} *",
          hint: "ZQ15",
        },
        { label: ["Day of the flight", "Jour du vol"], name: "day", type: "date", isPast: true },
        {
          label: ["Ticket number, if you have it at hand", "Numéro de billet, si vous l'avez sous la main"],
          name: "ticket",
          pattern: " *[0-9]{3}[ \\-]?[0-9]{10} *",
          hint: "700 1234567801",
          isOptional: true,
        },
      ],
      button: ["Claim my points", "Réclamer mes points"],
      news: [
        "Your claim has arrived. We look the flight up, and write to you within five working days.",
        "Votre demande est bien arrivée. Nous vérifions le vol et vous écrivons sous cinq jours ouvrés.",
      ],
    },
  },
  "/newsletter": {
    title: ["Newsletter", "Lettre d'information"],
    lines: [["New routes and offers, once a month.", "Nouvelles lignes et offres, une fois par mois."]],
    form: {
      fields: [{ label: ["E-mail", "E-mail"], name: "email", type: "email", autocomplete: "email" }],
      button: ["Subscribe", "S'abonner"],
      news: [
        "You're on the list. The next newsletter comes at the beginning of the month.",
        "C'est noté. La prochaine lettre arrive au début du mois.",
      ],
    },
  },
  // Where a browser ends up that has no app store.
  "/app": {
    title: ["Talvora in the app store", "Talvora dans la boutique d'applications"],
    lines: [
      [
        "Free of charge. Your phone brings the newest version by itself.",
        "Gratuite. Votre téléphone installe lui-même la dernière version.",
      ],
    ],
    form: {
      fields: [{ label: ["Your review", "Votre avis"], name: "review" }],
      button: ["Publish", "Publier"],
      news: [
        "Your review has arrived, and others can read it soon.",
        "Votre avis est bien arrivé, et d'autres pourront bientôt le lire.",
      ],
    },
  },
  "/survey": {
    title: ["How was your flight?", "Comment s'est passé votre vol ?"],
    lines: [],
    form: {
      fields: [
        { label: ["What did you like?", "Qu'avez-vous aimé ?"], name: "liked" },
        { label: ["What should we do better?", "Que devons-nous améliorer ?"], name: "better" },
      ],
      button: ["Send", "Envoyer"],
      news: [
        "Your answers have arrived, and the crew reads them, too.",
        "Vos réponses sont bien arrivées, et l'équipage les lit aussi.",
      ],
    },
  },
});

addPages(service.host(LOGIN_HOST), {
  // The account stays: its deletion takes days, and the airline at a desk is forgotten sooner.
  "/web/redirections/pelora/delete-form": {
    title: ["Delete account", "Supprimer le compte"],
    lines: [
      [
        "Your points, vouchers and saved travellers go with your account. Your flights stay booked.",
        "Vos points, bons et voyageurs enregistrés disparaissent avec votre compte. Vos vols restent réservés.",
      ],
    ],
    form: {
      fields: [],
      button: ["Ask for the deletion", "Demander la suppression"],
      news: [
        "Your request has arrived. We delete your account within 30 days, and write to you when it's done. Until then, you can use it as before, and a call is enough to keep it.",
        "Votre demande est bien arrivée. Nous supprimons votre compte sous 30 jours et vous écrivons quand c'est fait. D'ici là, vous pouvez l'utiliser comme avant, et un appel suffit pour le garder.",
      ],
      done: ["Done", "Terminer"],
    },
  },
});
