import { html, raw } from "hono/html";
import { SITE } from "../core/addresses";
import type { Call } from "../core/call";
import type { Service } from "../core/service";
import { drawThing, type Landscape, pictureFile, type Thing } from "../design/drawings";
import { inLanguageOf, type Text } from "../home/local_content";
import { APP_HOST } from "../hosts";
import { letters } from "../support/received_letters";
import { hostedPage, siteAt } from "./hosted_page";
import { arrivedPage, type FieldTraits, field, listOf, type Offered } from "./page_parts";

/** What people find behind a link: something to read, to choose from, or to send. */
export interface SitePage {
  readonly title: Text;
  readonly picture?: Thing;
  readonly photos?: readonly Landscape[];
  readonly hasFilm?: true;
  readonly lines: readonly Text[];
  /** What the page offers. A few lines are enough. */
  readonly list?: readonly Offered[];
  readonly form?: {
    readonly fields: readonly (FieldTraits & { readonly label: Text })[];
    readonly button: Text;
    /** What people read once the form has arrived. */
    readonly news: Text;
    /** The button below that, with which the page tells the app that people have come to its end. */
    readonly done?: Text;
  };
}

/** Adds pages to a site. Their forms arrive among the letters of the desk. */
export function addPages(site: ReturnType<Service["host"]>, pages: Readonly<Record<string, SitePage>>): void {
  for (const [path, { title, lines, list, form, ...media }] of Object.entries(pages)) {
    site.get(path, (call) => {
      const say = inLanguageOf(call);
      return hostedPage(
        call,
        title,
        html`<article>
            ${drawn(call, media)} ${lines.map((line) => html`<p>${say(line)}</p>`)}
            ${list && listOf(call, list)}
          </article>
          ${
            form &&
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
        call.memory(letters).unshift({ at, about: title[0], text: "", details: call.body<object>() });
        return arrivedPage(call, form.news, form.done);
      });
  }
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
