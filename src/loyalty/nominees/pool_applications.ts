import { observable } from "mobx";

/** The membership numbers of those whose application for the pool is being sent, also after its page has closed. */
export const poolApplications = observable.set<string>();
