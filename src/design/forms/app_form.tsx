import { observer } from "mobx-react-lite";
import { createContext, type FormEvent, type ReactNode, useContext, useLayoutEffect } from "react";
import styles from "./app_form.module.css";
import type { FormField, FormKey } from "./form_key";

const FormContext = createContext<FormKey | undefined>(undefined);

/** The form around the fields. `formKey.validate()` checks them. */
export const AppForm = observer(function AppForm(form: { formKey: FormKey; children: ReactNode }) {
  return (
    <FormContext value={form.formKey}>
      <form className={styles.form} noValidate onSubmit={stay}>
        {form.children}
      </form>
    </FormContext>
  );
});

/** The form around a field, if there is one, or its `own`. The field takes part in it as it was drawn last. */
export function useForm(field: FormField, own?: FormKey): FormKey | undefined {
  const around = useContext(FormContext);
  const form = own ?? around;
  useLayoutEffect(() => form?.add(field));
  return form;
}

/** Keeps the page in place: a browser would send a form with a single field by itself, and leave the app. */
const stay = (event: FormEvent) => event.preventDefault();
