import { port } from "./port";
import { saveByBrowser } from "./saved_by_browser";

/** An entry of the phone's calendar. Its times are the phone's own, "2027-03-01T08:10:00". */
export interface CalendarEvent {
  readonly title: string;
  readonly description: string;
  readonly location: string;
  readonly start: string;
  readonly end: string;
  readonly isAllDay: boolean;
  /** The e-mail addresses of those who are invited. */
  readonly invites: readonly string[];
}

interface DeviceCalendar {
  /** Opens the phone's calendar with the event, which people save there: that takes no permission. Rejects when the phone can't. */
  addEvent(event: CalendarEvent): Promise<void>;
}

const deviceCalendar = port<DeviceCalendar>("DeviceCalendar", () => ({
  async addEvent(event) {
    const address = URL.createObjectURL(new Blob([writeCalendarFile(event)], { type: "text/calendar" }));
    saveByBrowser(address, `${event.title}.ics`);
    setTimeout(() => URL.revokeObjectURL(address), 10_000);
  },
}));

export const addCalendarEvent = (event: CalendarEvent): Promise<void> => deviceCalendar.addEvent(event);

/** An event as calendars of all makers read it. */
function writeCalendarFile({ title, description, location, start, end, invites }: CalendarEvent): string {
  const lines = [
    "BEGIN:VCALENDAR",
    "VERSION:2.0",
    "PRODID:-//Talvora//App//EN",
    "BEGIN:VEVENT",
    `UID:${crypto.randomUUID()}`,
    `DTSTAMP:${clock(new Date().toISOString())}Z`,
    `DTSTART:${clock(start)}`,
    `DTEND:${clock(end)}`,
    `SUMMARY:${escapeText(title)}`,
    ...(description ? [`DESCRIPTION:${escapeText(description)}`] : []),
    `LOCATION:${escapeText(location)}`,
    ...invites.map((address) => `ATTENDEE:mailto:${address.replace(/\s/g, "")}`),
    "END:VEVENT",
    "END:VCALENDAR",
  ];
  return lines.map((line) => `${foldLine(line)}\r\n`).join("");
}

const clock = (time: string): string => time.slice(0, 19).replace(/[-:]/g, "");

const escapeText = (text: string): string => text.replace(/[\\;,]/g, "\\$&").replace(/\r?\n/g, "\\n");

/** No line may be longer than 75 bytes. A letter has three at most, but for some rare ones. */
const foldLine = (line: string): string => line.match(/.{1,24}/gu)?.join("\r\n ") ?? "";
