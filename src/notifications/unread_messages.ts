import { observable } from "mobx";

/** How many messages of the inbox nobody has read yet. */
class UnreadMessages {
  @observable accessor count = 0;
}

export const unreadMessages = new UnreadMessages();
