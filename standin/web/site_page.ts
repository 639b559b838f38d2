import { html, raw } from "hono/html";
import { SITE } from "../core/addresses";
import type { Call } from "../core/call";
import { type Part, textsOf } from "../core/received";
import type { Service } from "../core/service";
import { drawThing, type Landscape, pictureFile, type Thing } from "../design/drawings";
import { inLanguageOf, type Text } from "../home/local_content";
import { APP_HOST } from "../hosts";
import { type Letter, letters } from "../support/received_letters";
import { dateText } from "../trips/flight_rows";
import { hostedPage, siteAt } from "./hosted_page";
import { knownMember } from "./known_member";
import { arrivedPage, type FieldTraits, field, listOf, type Offered, withCalls } from "./page_parts";

/** What people find behind a link: something to read, to choose from, or to send. */
export interface SitePage {
  readonly title: Text;
  readonly picture?: Thing;
  readonly photos?: readonly Landscape[];
  readonly hasFilm?: true;
  readonly lines: readonly Text[];
  /** What the page offers. A few lines are enough. */
  readonly list?: readonly Offered[];
  readonly form?: Form;
}

interface Form {
  readonly fields: readonly (FieldTraits & { readonly label: Text })[];
  readonly button: Text;
  /** What people read once the form has arrived. */
  readonly news: Text;
  /** The button below that, with which the page tells the app that people have come to its end. */
  readonly done?: Text;
}

/** Adds pages to a site. Their forms arrive among the letters of the desk. */
export function addPages(site: ReturnType<Service["host"]>, pages: Readonly<Record<string, SitePage>>): void {
  for (const [path, { title, lines, list, form, ...media }] of Object.entries(pages)) {
    site.get(path, (call) => {
      const say = inLanguageOf(call);
      const sent = form ? sentBefore(call, title) : [];
      return hostedPage(
        call,
        title,
        html`${
          form &&
          sent.length > 0 &&
          html`<p role="status">${say(form.news)}</p>${listOf(
            call,
            sent.flatMap((letter) => contentOf(call, letter, form)),
          )}`
        }
          <article>
            ${drawn(call, media)} ${lines.map((line) => html`<p>${withCalls(say(line))}</p>`)}
            ${list && listOf(call, list)}
          </article>
          ${
            // What takes no words is asked for once.
            form &&
            (form.fields.length > 0 || sent.length === 0) &&
            html`<form method="post" enctype="multipart/form-data">
              ${form.fields.map(({ label, ...traits }) => field(say(label), traits))}
              <button>${say(form.button)}</button>
            </form>`
          }`,
        { isNamedByApp: true },
      );
    });
    if (form)
      site.post(path, (call) => {
        const at = new Date().toISOString();
        const by = knownMember(call);
        call.memory(letters).unshift({ at, about: title[0], text: "", by, details: sentFields(call) });
        return arrivedPage(call, form.news, form.done);
      });
  }
}

/** What this member has sent by the form of this name already: whoever comes back looks for it there. */
function sentBefore(call: Call, [name]: Text): readonly Letter[] {
  const member = knownMember(call);
  return member ? call.memory(letters).filter(({ about, by }) => about === name && by === member) : [];
}

/** A letter in a line, with what was written first as its name. */
function contentOf(call: Call, { details }: Letter, { fields }: Form): readonly Offered[] {
  const written = new Map<string, string>(Object.entries(details));
  const [first, ...others] = fields.flatMap(({ name, type }) => {
    const text = written.get(name)?.trim();
    return text ? [type === "date" ? dateText(call, `${text}T00:00`) : text] : [];
  });
  return first ? [[first, others.join(", ")]] : [];
}

/** What a form has brought, by the names of its fields. Forms with files arrive as a list. */
function sentFields(call: Call): object {
  const body = call.body<readonly Part[] | object | null>() ?? {};
  return Array.isArray(body) ? textsOf(body) : body;
}

function drawn(
  call: Call,
  { picture, photos = [], hasFilm }: Pick<SitePage, "picture" | "photos" | "hasFilm">,
) {
  const file = (path: string) => siteAt(call, APP_HOST, SITE + path);
  return html`${picture && raw(drawThing(picture))}
    ${photos.map((name) => html`<img src="${file(`/pictures/${pictureFile(name)}`)}" alt="" />`)}
    ${hasFilm && html`<video src="${file("/videos/waves.mp4")}" controls loop playsinline></video>`}`;
}
