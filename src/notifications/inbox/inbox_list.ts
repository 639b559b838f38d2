import { computed, observable } from "mobx";
import type { FailureTexts } from "#/core/http/describe_failure";
import type { ShownItems } from "#/design/base/page/paged_items";
import type { NotificationHubMessage } from "#/notifications/hub/hub_message";
import { messageStore } from "#/notifications/hub/message_store";
import { enumeration, type ValueOf } from "#/toolkit/enumeration";

export const NotificationTab = enumeration("NotificationTab", "All", "Flight", "Promos", "Loyalty", "Others");
export type NotificationTab = ValueOf<typeof NotificationTab>;

/** How many messages are drawn first: no more than a screen holds, so that people see them at once. */
const FIRST = 8;
const STEP = 20;

/** The airline's own list, with which messages come to the phone. */
export interface InboxSource {
  readonly isRefreshing: boolean;
  readonly failure: FailureTexts | undefined;
  refresh(): Promise<void>;
}

/** The messages of a tab, as they are in the store at any time, and as far as people have come. */
export class InboxList implements ShownItems<NotificationHubMessage> {
  readonly #tab: NotificationTab;
  readonly #source: InboxSource;
  @observable accessor #length = FIRST;

  constructor(tab: NotificationTab, source: InboxSource) {
    this.#tab = tab;
    this.#source = source;
  }

  /** Why messages couldn't be had. Only an empty tab says so: nobody knows whether it is empty. */
  get failure(): FailureTexts | undefined {
    return this.#all.length ? undefined : this.#source.failure;
  }

  @computed get items(): readonly NotificationHubMessage[] {
    return this.#all.slice(0, this.#length);
  }

  get isLoading(): boolean {
    return !this.#all.length && this.#source.isRefreshing;
  }

  get isComplete(): boolean {
    return !this.isLoading && !this.failure && this.#length >= this.#all.length;
  }

  get changes(): number {
    return this.#length;
  }

  async loadMore(): Promise<void> {
    if (this.failure) await this.#source.refresh();
    else this.#length += STEP;
  }

  @computed get #all(): readonly NotificationHubMessage[] {
    return messageStore.messages.filter((message) => this.#tab === "All" || tabOf(message) === this.#tab);
  }
}

function tabOf({ category = "" }: NotificationHubMessage): NotificationTab {
  const own = NotificationTab.values.find((tab) => tab.toLowerCase() === category.toLowerCase());
  return own && own !== "All" ? own : "Others";
}
