import { computed, observable } from "mobx";
import type { ShownItems } from "#/design/base/page/paged_items";
import type { NotificationHubMessage } from "#/notifications/hub/hub_message";
import { messageStore } from "#/notifications/hub/message_store";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";

export const NotificationTab = enumeration("NotificationTab", "All", "Flight", "Promos", "Loyalty", "Others");
export type NotificationTab = ValueOf<typeof NotificationTab>;

/** At first no more than a screen holds, so that people see it at once. */
const FIRST = 8;
const STEP = 20;

/** The messages of a tab, as they are in the store at any time, and as far as people have come. */
export class InboxList implements ShownItems<NotificationHubMessage> {
  readonly failure = undefined;
  readonly #tab: NotificationTab;
  readonly #isWaiting: () => boolean;
  @observable accessor #length = FIRST;

  /** While `isWaiting`, an empty tab may still be filled. */
  constructor(tab: NotificationTab, isWaiting: () => boolean) {
    this.#tab = tab;
    this.#isWaiting = isWaiting;
  }

  @computed get items(): readonly NotificationHubMessage[] {
    return this.#all.slice(0, this.#length);
  }

  get isLoading(): boolean {
    return !this.#all.length && this.#isWaiting();
  }

  get isComplete(): boolean {
    return !this.isLoading && this.#length >= this.#all.length;
  }

  get changes(): number {
    return this.#length;
  }

  async loadMore(): Promise<void> {
    this.#length += STEP;
  }

  @computed get #all(): readonly NotificationHubMessage[] {
    return messageStore.messages.filter((message) => this.#tab === "All" || tabOf(message) === this.#tab);
  }
}

function tabOf({ category = "" }: NotificationHubMessage): NotificationTab {
  const own = NotificationTab.values.find((tab) => tab.toLowerCase() === category.toLowerCase());
  return own && own !== "All" ? own : "Others";
}
