import { html } from "hono/html";
import { Service } from "../core/service";
import { inLanguageOf, type Text } from "../home/local_content";
import { WEB_HOST } from "../hosts";
import { tiers } from "../member/tiers";
import { hostedPage, inScript } from "./hosted_page";
import { field, withCalls } from "./page_parts";

interface Answer {
  /** The words that get this answer, in either language, by their beginnings. */
  readonly about: RegExp;
  /** A question that stands below the field, to tap. What only answers a kind word has none. */
  readonly question?: Text;
  readonly answer: Text;
}

/** All that the assistant can answer. The first answer that fits holds. */
const answers: readonly Answer[] = [
  {
    about:
      /^(?!.*\b(I|we|j|nous|on)\b.{0,10}(cancel|annul)).*(\bflights?\b.*\bcancell?ed|cancell?ed\b.*\bflight|\bvols?\b.*annulé|annulé.*\bvol)/i,
    question: ["You have cancelled my flight", "Vous avez annulé mon vol"],
    answer: [
      "I'm sorry. You get back all that you have paid, by itself. If you would like another flight, call us at any hour: +44 20 7946 0142",
      "J'en suis désolée. Nous vous remboursons automatiquement tout ce que vous avez payé. Si vous souhaitez un autre vol, appelez-nous à toute heure : +44 20 7946 0142",
    ],
  },
  {
    about: /\b(refund|money|cancel|rembours|annul)/i,
    question: ["How do I get my money back?", "Comment me faire rembourser ?"],
    answer: [
      "Open My trips, and tap Manage booking: before you cancel, you read what you get back.",
      "Ouvrez Mes voyages, puis touchez Gérer ma réservation : avant d'annuler, vous lisez ce qui vous est remboursé.",
    ],
  },
  {
    about: /\b(check.?in|boarding|enregistr|embarq)/i,
    question: ["When does check-in open?", "Quand ouvre l'enregistrement ?"],
    answer: [
      "Check-in opens 48 hours before your flight, and closes 90 minutes before. You then find your boarding pass in the menu.",
      "L'enregistrement ouvre 48 heures avant votre vol, et ferme 90 minutes avant. Votre carte d'embarquement est ensuite dans le menu.",
    ],
  },
  {
    about:
      /^(?=.*(lost|missing|arrived?\b|where(’s|'s| is| are) my|perdu|manqu|arrivé|où (est|sont))).*\b(bag|case|luggage|suitcase|valise)/i,
    question: ["My baggage hasn't arrived", "Mes bagages ne sont pas arrivés"],
    answer: [
      "Tell our staff at the airport before you leave, or call us at any hour: +44 20 7946 0142",
      "Dites-le à notre personnel avant de quitter l'aéroport, ou appelez-nous à toute heure : +44 20 7946 0142",
    ],
  },
  {
    about: /^(?!.*(cost|price|coût|prix)).*\b(bag|case|luggage|suitcase|take along|ski|valise|emporter)/i,
    question: ["What can I take along?", "Que puis-je emporter ?"],
    answer: [
      "A bag of 7 kg in the cabin. Your booking says what you can check in.",
      "Un bagage de 7 kg en cabine. Votre réservation indique ce que vous pouvez enregistrer.",
    ],
  },
  {
    about: /\b(lounge|salon)/i,
    question: ["Can I use the lounge?", "Ai-je accès au salon ?"],
    answer: [
      "Yes, with a business class ticket, or as a Gold or Platinum member. Others can add a visit while they book.",
      "Oui, avec un billet en classe Affaires, ou comme membre Gold ou Platinum. Les autres peuvent l'ajouter en réservant.",
    ],
  },
  {
    about: /\b(tiers?|silver|gold|platinum|elite|statuts?(?!.*vol))\b|élite/i,
    question: ["How do I reach the next tier?", "Comment atteindre le statut suivant ?"],
    answer: [
      `With elite points, which each flight brings. In a year, ${tiers.SILV.from} make you Silver, ${tiers.GOLD.from} Gold, and ${tiers.PLAT.from} Platinum.`,
      `Avec des points élite, que rapporte chaque vol. En un an, ${tiers.SILV.from} donnent le statut Silver, ${tiers.GOLD.from} Gold et ${tiers.PLAT.from} Platinum.`,
    ],
  },
  {
    about: /^(?!.*(\bpay|spend|\buse|utilis|dépens)).*\b(point|pelora)/i,
    question: ["Where are my points?", "Où sont mes points ?"],
    answer: [
      "In My Pelora. Those of a flight come within three days.",
      "Dans Mon Pelora. Ceux d'un vol arrivent dans les trois jours.",
    ],
  },
  {
    about: /\b(chang|rebook|another|modif|autre)/i,
    question: ["How do I change my flight?", "Comment changer de vol ?"],
    answer: [
      "Open My trips, and tap Manage booking on your trip.",
      "Ouvrez Mes voyages, puis touchez Gérer ma réservation sur votre voyage.",
    ],
  },
  {
    about: /\b(book (a|my|our)\b|buy|price|cost|fare|réserver|acheter|prix|tarif|coût)/i,
    question: ["How do I book a flight?", "Comment réserver un vol ?"],
    answer: [
      "Tap Book a flight at the bottom of the app. You see all prices before you pay.",
      "Touchez Réserver en bas de l'application. Vous voyez tous les prix avant de payer.",
    ],
  },
  {
    about: /\b(late|delay|on time|what time|status|gate|retard|heure|statut|porte)/i,
    question: ["Is my flight on time?", "Mon vol est-il à l'heure ?"],
    answer: [
      "Look at Flight status in the menu: it knows from the day before.",
      "Regardez État des vols dans le menu : il le sait dès la veille.",
    ],
  },
  {
    about: /^\W*(thanks?|thank you|thx|cheers|merci)\b.{0,40}$/i,
    answer: ["You're welcome. Have a good journey!", "Je vous en prie. Bon voyage !"],
  },
  {
    about:
      /^\W*(hello|hi|hey|good (morning|afternoon|evening)|bonjour|bonsoir|salut|coucou)\b(.{0,12}|.*\b(help|aide|aider)\b.{0,6})$/i,
    answer: ["Hello! What can I do for you?", "Bonjour ! Que puis-je faire pour vous ?"],
  },
];

const somebody: Text = [
  "My colleagues can help you with that, at any hour: +44 20 7946 0142",
  "Mes collègues peuvent vous aider, à toute heure : +44 20 7946 0142",
];

const unheard: Text = [
  "I couldn't hear you. Are you online? Please ask again.",
  "Je n'ai rien entendu. Êtes-vous en ligne ? Posez votre question à nouveau.",
];

export const service = new Service();
const site = service.host(WEB_HOST);

/** The airline's assistant. What has been said stays on the page. */
site.get("/chat", (call) => {
  const say = inLanguageOf(call);
  return hostedPage(
    call,
    ["Hello, I'm Nerys", "Bonjour, je suis Nerys"],
    html`<p>${say(["What would you like to know?", "Que souhaitez-vous savoir ?"])}</p>
      <div class="talk" role="log"></div>
      <form>
        ${field(say(["Your question", "Votre question"]), { name: "question" })}
        <button>${say(["Send", "Envoyer"])}</button>
      </form>
      <p class="ways">${answers.map(({ question }) => question && html`<button type="button">${say(question)}</button>`)}</p>
      <script>
        const [form] = document.forms;
        const add = (name, content) => {
          const line = document.createElement(name);
          line.append(content);
          document.querySelector(".talk").append(line);
          line.scrollIntoView({ block: "nearest" });
        };
        async function ask(question) {
          add("b", question);
          const asked = fetch(location.pathname, { method: "POST", body: new URLSearchParams({ question }) });
          const answer = await asked.then((answer) => (answer.ok ? answer.text() : Promise.reject())).catch(() => ${inScript(say(unheard))});
          add("p", document.createRange().createContextualFragment(answer));
        }
        form.onsubmit = (event) => {
          event.preventDefault();
          ask(form.question.value);
          form.reset();
        };
        document.querySelector(".ways").onclick = ({ target }) => target.type && ask(target.textContent);
      </script>`,
  );
});

site.post("/chat", (call) => {
  const { question = "" } = call.body<{ question?: string }>();
  const known = answers.find(({ about }) => about.test(question));
  return call.context.html(html`${withCalls(inLanguageOf(call)(known?.answer ?? somebody))}`);
});
