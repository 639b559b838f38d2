import { observer } from "mobx-react-lite";
import { type FormEvent, useState } from "react";
import { settings } from "#/core/settings";
import { DESK } from "#standin/core/addresses";
import { desk } from "#standin/core/desk_client";
import { createServiceClient } from "./api_services";
import { memberSession } from "./member_session_state";
import { memberTokens } from "./member_tokens";

/** Sends any call to the stand-in and shows how it ended. */
export default observer(function CallsGallery() {
  const [outcome, setOutcome] = useState("Nothing sent yet");
  const send = async (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    const fields = Object.fromEntries(new FormData(event.currentTarget)) as Record<string, string>;
    const { host = "gateway", path = "", method, body, family = "mobile" } = fields;
    setOutcome("Waiting …");
    try {
      const client = createServiceClient(family as "member" | "mobile" | "checkIn", { page: "calls" });
      const answer = await client.call(settings.hosts[host as "gateway"] + path, {
        method: method as "post",
        changes: undefined,
        body: body || undefined,
      });
      setOutcome(`${answer.statusCode}\n${JSON.stringify(answer.body, null, 2)}`);
    } catch (error) {
      const { tag, code, message } = error as { tag: string; code: string; message: string };
      setOutcome(`Failed\ntag: ${tag}\ncode: ${code}\nmessage: ${message}`);
    }
  };
  return (
    <>
      <form onSubmit={send}>
        <Choice label="Service" name="host" values={["gateway", "site", "engine"]} />
        <Choice label="As" name="family" values={["mobile", "member", "checkIn"]} />
        <Choice label="Method" name="method" values={["get", "post", "put", "patch", "delete"]} />
        <label>
          Path <input name="path" defaultValue="/echo" />
        </label>
        <label>
          Body <textarea name="body" />
        </label>
        <button type="submit">Send</button>
      </form>
      <output style={{ whiteSpace: "pre-wrap", overflowWrap: "anywhere" }}>{outcome}</output>
      <p>Session: {memberSession.state}</p>
      <button type="button" onClick={async () => memberTokens.signIn(await desk.memberTokens())}>
        Take a member's token
      </button>
      <button type="button" onClick={() => memberTokens.signOut()}>
        Sign out
      </button>
      <a href={DESK} target="_blank" rel="noreferrer">
        Switches of the stand-in airline
      </a>
    </>
  );
});

const Choice = observer(function Choice(props: { label: string; name: string; values: readonly string[] }) {
  return (
    <label>
      {props.label}{" "}
      <select name={props.name}>
        {props.values.map((value) => (
          <option key={value}>{value}</option>
        ))}
      </select>
    </label>
  );
});
