import { observer } from "mobx-react-lite";
import { LinkedText } from "#/design/base/texts/linked_text";
import { CheckRow } from "#/design/forms/fields/check_row";
import { PointServicesCtrl } from "#/loyalty/points/point_services_ctrl";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./point_service_terms_row.module.css";

/** Nobody pays without having accepted the terms, which open from here. */
export const PointServiceTermsRow = observer(function PointServiceTermsRow() {
  const services = useCtrl(PointServicesCtrl);
  const { form } = services;
  const tnc = translate("point_services_term_tnc");
  const terms = translate("point_services_term", { tnc });
  return (
    <div className={styles.row}>
      <CheckRow
        name={terms}
        needed={terms}
        value={form.termsAccepted}
        onChanged={(isAccepted) => {
          form.termsAccepted = isAccepted;
        }}
      />
      <LinkedText
        text={translate("point_services_term")}
        style={{ type: "b2bk", color: "primary2.base" }}
        spans={[
          {
            key: "tnc",
            text: tnc,
            style: { type: "b2bk", color: "primary1.base" },
            onTap: () => services.openServiceTerms(),
          },
        ]}
      />
    </div>
  );
});
