import { observer } from "mobx-react-lite";
import {
  type FormEvent,
  type ReactNode,
  type RefObject,
  useContext,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import styles from "./app_form.module.css";
import { type FieldState, type FormField, FormKey } from "./form_key";
import { StillMissing } from "./still_missing";
import { FormContext, IsKept } from "./unsaved";

interface Props {
  formKey?: FormKey;
  /**
   * Whether people can leave without being asked: what they enter is still there when they come back, as with a `LookUpCtrl`, or on
   * its way to the airline. Or the page guards it by itself, with `useUnsaved`.
   */
  isKept?: boolean;
  /** Whether there is more on the page than this form, and the page says itself which part of it is missing. */
  isPart?: boolean;
  children: ReactNode;
}

/**
 * The form around the fields. `formKey.validate()` checks them. Whoever leaves with something entered is asked first. While the button
 * below is grey, people read which field it waits for.
 */
export const AppForm = observer(function AppForm({ formKey, isKept = false, isPart, children }: Props) {
  const [own] = useState(() => new FormKey());
  const form = formKey ?? own;
  return (
    <FormContext value={form}>
      <IsKept value={isKept}>
        <form className={styles.form} noValidate onSubmit={stay}>
          {children}
          <StillMissing form={form} isPart={isPart} />
        </form>
      </IsKept>
    </FormContext>
  );
});

/** The form around a field, if there is one, or its `own`. The field takes part in it as it was drawn last. */
export function useForm(field: FormField & Omit<FieldState, "element">, own?: FormKey): FormKey | undefined {
  const { element, label, isEmpty, isWrong } = field;
  const around = useContext(FormContext);
  const form = own ?? around;
  useLayoutEffect(() => form?.add(field));
  // biome-ignore lint/correctness/useExhaustiveDependencies: the element is the same each time
  useLayoutEffect(() => form?.hear({ element, label, isEmpty, isWrong }), [form, label, isEmpty, isWrong]);
  return form;
}

/**
 * Lets the form know of a choice that it doesn't check, but that its button waits for: `label` is what people read then. Without one,
 * nobody has to choose. Answers the ref for the element.
 */
export function useNeeded<Choice extends HTMLElement>(
  label: string | undefined,
  isMissing: boolean,
): RefObject<Choice | null> {
  const place = useRef<Choice>(null);
  const form = useContext(FormContext);
  useLayoutEffect(() => {
    const state = { element: () => place.current, isEmpty: isMissing, isWrong: isMissing };
    return label ? form?.hear({ ...state, label }) : undefined;
  }, [form, label, isMissing]);
  return place;
}

/** Keeps the page in place: a browser would send a form with a single field by itself, and leave the app. */
const stay = (event: FormEvent) => event.preventDefault();
