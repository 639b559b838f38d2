import { formatParsedDateText, parseApiDateTime } from "#/core/dates/date_texts";
import type { RecentActivityItem } from "#/member/session/points_activities";

const SHOWN = 6;

/** The latest of all kinds of points. Those without a readable date stand last. */
export function latestActivities(all: readonly RecentActivityItem[]): readonly RecentActivityItem[] {
  const timeOf = ({ transactionDate }: RecentActivityItem) =>
    parseApiDateTime(transactionDate)?.getTime() ?? Number.NEGATIVE_INFINITY;
  return all
    .map((item) => ({ item, time: timeOf(item) }))
    .sort((one, other) => (one.time === other.time ? 0 : other.time - one.time))
    .slice(0, SHOWN)
    .map(({ item }) => item);
}

export interface ActivityMonth {
  /** The month's name; empty for activities without a date. */
  readonly name: string;
  readonly activities: readonly RecentActivityItem[];
}

export function groupByMonth(activities: readonly RecentActivityItem[]): readonly ActivityMonth[] {
  const months = new Map<string, RecentActivityItem[]>();
  for (const activity of activities) {
    const name = formatParsedDateText(activity.transactionDate, "MMMM yyyy");
    months.set(name, [...(months.get(name) ?? []), activity]);
  }
  return [...months].map(([name, grouped]) => ({ name, activities: grouped }));
}
