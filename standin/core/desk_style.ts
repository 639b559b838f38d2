import { raw } from "hono/html";
import { lettering } from "../design/lettering";

const common = `
:root { color-scheme: only light; font: 1rem/1.5 system-ui, sans-serif; accent-color: #0a6b74; }
body { max-width: 44rem; margin: 0 auto; padding: 1rem; }
h1 { margin: 0; font-size: min(1.5rem, 10vw); }
h2 { margin: 0 0 0.5rem; font-size: 1.125rem; }
p { margin: 0.25rem 0; }
section { margin-block: 1.5rem; padding: 1rem; border: 1px solid #8886; border-radius: 0.75rem; }
label { display: flex; flex-wrap: wrap; align-items: center; justify-content: space-between; gap: 0 1rem;
  min-height: 2.75rem; margin-block: 0.5rem; }
input:not([type="checkbox"]), select, textarea, button { box-sizing: border-box; min-height: 2.75rem; padding: 0.5rem 0.75rem;
  border: 1px solid #888; border-radius: 0.5rem; font: inherit; }
label > input:not([type="checkbox"]), select, textarea { width: 20rem; max-width: 100%; }
input[type="checkbox"] { width: 1.5rem; height: 1.5rem; margin: 0.5rem; }
button { margin-top: 0.5rem; cursor: pointer; }
nav { display: flex; flex-wrap: wrap; align-items: center; gap: 0 1.5rem; }
ul { padding: 0; list-style: none; }
summary { padding-block: 0.625rem; cursor: pointer; }
li, summary, p, pre { overflow-wrap: anywhere; }
pre { white-space: pre-wrap; }
.failed { color: #c62828; }
`;

/**
 * The style of pages that people see within the app: light at any time, with its colours and its type, which no page has to
 * fetch.
 */
export const siteStyle = raw(`${common}
${lettering}
:root { accent-color: #0d4689; color: #1c2733; font-family: Montserrat, system-ui, sans-serif; }
header { margin: -1rem -1rem 1.5rem; padding: 1rem; border-radius: 0 0 1.5rem 1.5rem; background: #0d4689; }
header svg { display: block; height: 1.75rem; width: auto; }
h1 { margin-bottom: 0.5rem; font-weight: 600; line-height: 1.3; }
p + h2 { margin-top: 1.5rem; }
h1, a { color: #0d4689; }
a[href^="tel:"] { white-space: nowrap; }
input:not([type="checkbox"], [type="radio"]), select, textarea { border-color: #c3cfdb; border-radius: 0.625rem;
  background: #f7f9fb; }
select { padding-right: 2.25rem; appearance: none; white-space: normal; background: #f7f9fb url('data:image/svg+xml,<svg \
xmlns="http://www.w3.org/2000/svg" viewBox="0 0 12 8" fill="none" stroke="%231c2733" stroke-width="2"><path d="m1 1 5 5 5-5"/>\
</svg>') right 0.875rem center / 0.75rem no-repeat; }
button { padding: 0.5rem 1.5rem; border: 0; border-radius: 2rem; background: #0d4689; color: #fff; font-weight: 600; }
:is(form, p:has(> button)) ~ p > button, details button { border: 1px solid; background: none; color: #0d4689; }
label > input:not([type="checkbox"], [type="radio"]), select, textarea, form > button, p > button:only-child {
  width: 100%; max-width: 27rem; }
.ways { display: flex; flex-wrap: wrap; gap: 0 1.5rem; margin-top: 1rem; }
.ways a { padding-block: 0.625rem; }
.unseen { position: absolute; clip-path: inset(50%); }
h2 ~ form { margin-top: 1.5rem; }
article > p { margin-block: 0.75rem; }
article > svg { display: block; width: 100%; height: 10rem; margin-bottom: 1rem; border-radius: 1rem; }
article :is(img, video) { display: block; width: 100%; margin-block: 0.75rem; border-radius: 1rem; }
.offered li { display: grid; padding-block: 0.75rem; border-bottom: 1px solid #dce3ea; }
.talk { display: grid; gap: 0.5rem; justify-items: start; }
.talk > * { max-width: 85%; margin: 0; padding: 0.5rem 1rem; border-radius: 1rem; background: #e8eff7; font-weight: 400; }
.talk > b { justify-self: end; background: #0d4689; color: #fff; }
.flight { display: grid; gap: 0.125rem; margin-block: 0.75rem; }
.flight small { color: #4b5866; }
.flight strong { color: #c62828; font-weight: 600; }
details { margin-top: 2rem; }
summary { color: #4b5866; font-size: 0.875rem; }
.amount { font-size: 1.5rem; font-weight: 600; }
button:disabled { background: #dce3ea; color: #4b5866; }
`);

export const deskStyle = raw(`${common}
:root { color-scheme: light dark; }
@media (prefers-color-scheme: dark) { .failed { color: #ff8a80; } }
`);
