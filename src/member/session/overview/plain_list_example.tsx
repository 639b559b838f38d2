import { observer } from "mobx-react-lite";

/** Some texts under a title. Without `children` the content isn't known. */
export const PlainList = observer(function PlainList(list: {
  title: string;
  children: readonly string[] | undefined;
}) {
  const { title, children } = list;
  return (
    <section>
      <h2>{title}</h2>
      {children?.length ? (
        <ul>
          {children.map((text, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: two travellers can have the same name
            <li key={place}>{text}</li>
          ))}
        </ul>
      ) : (
        <p>{children ? "None" : "Not known"}</p>
      )}
    </section>
  );
});
