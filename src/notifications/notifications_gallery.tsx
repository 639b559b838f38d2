import { observer } from "mobx-react-lite";
import { useCallback, useEffect, useState } from "react";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { type Geofence, readGeofences, simulateCrossing } from "#/platform/geofences";
import { tapBrowserNotification } from "#/platform/local_notifications";
import { browserMessages, type PushData } from "#/platform/push_messages";
import { appNavigator } from "#/toolkit/navigator";
import { NotificationListItem } from "./inbox/notification_list_item";
import styles from "./notifications_gallery.module.css";

/** The time to go elsewhere before something happens, in milliseconds. */
const HEAD_START = 5000;

const soon = (happen: () => void) => void setTimeout(happen, HEAD_START);

const exampleMessage = (): PushData => ({
  _mId: `example-${Date.now()}`,
  title: "Your gate has changed",
  _msg: "ZQ52 to London now leaves from gate B14.",
  category: "Flight",
});

/** Starts the app by a message: the phone shows that by itself, and people tap it. */
function startByMessage(): void {
  browserMessages.tap(exampleMessage(), { hasWaited: true });
  location.replace(location.pathname);
}

/** What the phone does without the app: messages come, people tap them, and come to the fences around airports. */
export default observer(function NotificationsGallery() {
  return (
    <>
      <p>Each of these happens after five seconds, wherever you are by then.</p>
      <AppButton
        label="A message comes"
        onPress={() => soon(() => browserMessages.arrive(exampleMessage()))}
      />
      <AppButton label="Tap its notification" onPress={() => soon(tapBrowserNotification)} />
      <AppButton
        label="Tap one that the phone has shown"
        onPress={() => soon(() => browserMessages.tap(exampleMessage()))}
      />
      <AppButton label="Start the app by a message" onPress={() => soon(startByMessage)} />
      <AppSecondaryButton label="Open the inbox" onPress={() => appNavigator.open("/notification-hub")} />
      <AppSecondaryButton
        label="Open the page for testers"
        onPress={() => appNavigator.open("/geofence_page")}
      />
      <h2>Fences</h2>
      <Fences />
      <h2>A row of the inbox</h2>
      <ExampleRows />
    </>
  );
});

const Fences = observer(function Fences() {
  const [fences, setFences] = useState<readonly (Geofence & { group: string })[]>([]);
  const read = useCallback(async () => {
    const groups = ["trips", "places", "test"].map(async (group) =>
      (await readGeofences(group)).map((fence) => ({ ...fence, group })),
    );
    setFences((await Promise.all(groups)).flat());
  }, []);
  useEffect(() => void read(), [read]);
  return (
    <>
      <AppSecondaryButton label="Look again" onPress={read} />
      {!fences.length && <p>There are none. They take a member with a trip, and the place at all times.</p>}
      <ul className={styles.fences}>
        {fences.map(({ group, id }) => (
          <li key={group + id}>
            {id}
            <AppSecondaryButton label="Enter" onPress={() => simulateCrossing(group, id, "enter")} />
            <AppSecondaryButton label="Leave" onPress={() => simulateCrossing(group, id, "exit")} />
          </li>
        ))}
      </ul>
    </>
  );
});

const row = { read: false, isAtBanner: false, dateReceived: "2026-03-07T09:05:00Z" };

const ExampleRows = observer(function ExampleRows() {
  const [messages, setMessages] = useState([
    { ...row, title: "Your gate has changed", _msg: "It's gate B14 now.", category: "Flight" },
    {
      ...row,
      title: "2,400 points",
      _msg: "They have come today. ".repeat(9),
      category: "Loyalty",
      read: true,
    },
  ]);
  return (
    <ul className={styles.rows}>
      {messages.map((message) => (
        <li key={message.title}>
          <NotificationListItem
            message={message}
            onOpen={() => {}}
            onDelete={() => setMessages(messages.filter((other) => other !== message))}
          />
        </li>
      ))}
    </ul>
  );
});
