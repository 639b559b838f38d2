import { observer } from "mobx-react-lite";
import { BookingConfirmationCtrl } from "#/booking/confirmation/booking_confirmation_ctrl";
import type { ServiceSummaryItem, ServiceTravellerGroup } from "#/booking/confirmation/rules/service_summary";
import { formatTripAmount } from "#/booking/model/trip_cost";
import { ServiceSectionCard } from "#/booking/shared/cards/service_section_card";
import { AppImage } from "#/design/base/pictures/app_image";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { useCtrl } from "#/toolkit/entry_context";
import { translate } from "#/toolkit/translations";
import styles from "./confirmation_services_list.module.css";

const icons: Readonly<Record<string, string>> = {
  SEAT: "seats",
  INSURANCE: "travel_insurance",
  COSX: "carbon_offset",
};

/** What people have booked beside their flights: a card for each kind. */
export const ConfirmationServicesList = observer(function ConfirmationServicesList() {
  const page = useCtrl(BookingConfirmationCtrl);
  const { services } = page;
  if (!services.length) return null;
  const baggagePolicy = {
    label: translate("booking_confirmation_view_baggage_policy"),
    onTap: () => page.openBaggagePolicy(),
  };
  return (
    <section>
      <h2 className={styles.title}>{translate("booking_confirmation_extra_service")}</h2>
      {services.map((item) => (
        <ServiceSectionCard
          key={item.code}
          title={item.title}
          icon={<ServiceIcon item={item} />}
          link={item.code === "C0AA" ? baggagePolicy : undefined}
        >
          <ServiceDetails item={item} />
        </ServiceSectionCard>
      ))}
    </section>
  );
});

const ServiceIcon = observer(function ServiceIcon({ item: { code, imageUrl } }: Props) {
  const icon = icons[code];
  return icon ? (
    <AppSvgIcon name={icon} color="primary1.base" />
  ) : (
    <AppImage source={imageUrl} width={24} height={24} />
  );
});

interface Props {
  item: ServiceSummaryItem;
}

const ServiceDetails = observer(function ServiceDetails({ item }: Props) {
  const { code, insurance, contribution, travellerGroups } = item;
  if (insurance) {
    return (
      <div className={styles.group}>
        <b>{insurance.product}</b>
        <p>{translate("booking_for_all_passengers")}</p>
        {insurance.policyNumber && (
          <p className={styles.box}>
            {translate("booking_insurance_policy_ref", { value: insurance.policyNumber })}
          </p>
        )}
      </div>
    );
  }
  if (contribution !== undefined) return <CarbonDetails amount={contribution} />;
  return travellerGroups.map((group) => (
    <div key={group.travellerId} className={styles.group}>
      <p className={styles.name}>
        <span aria-hidden>{group.initials}</span>
        {group.displayName}
      </p>
      {code === "SEAT" ? <SeatChipsBox group={group} /> : <Lines group={group} />}
    </div>
  ));
});

interface GroupProps {
  group: ServiceTravellerGroup;
}

const SeatChipsBox = observer(function SeatChipsBox({ group }: GroupProps) {
  return (
    <ul className={styles.box}>
      {group.lines.map(({ id, route, detail }) => (
        <li key={id}>
          <b>{route}</b> ({detail})
        </li>
      ))}
    </ul>
  );
});

const Lines = observer(function Lines({ group }: GroupProps) {
  return group.lines.map(({ id, route, detail }) => (
    <div key={id}>
      <p className={styles.route}>{route}</p>
      <p className={styles.box}>{detail}</p>
    </div>
  ));
});

/** The amount that a contribution offsets. The airline tells the same for every one. */
const CARBON = "389 Kg CO2e";

const CarbonDetails = observer(function CarbonDetails({ amount }: { amount: number }) {
  const { cost } = useCtrl(BookingConfirmationCtrl);
  const text = (name: string) => translate(`booking_confirmation_${name}`);
  return (
    <div className={styles.group}>
      <p>
        {text("estimated_carbon")} <span className={styles.carbon}>{CARBON}</span>
      </p>
      <p>{translate("booking_confirmation_contributed", { amount: formatTripAmount(cost, amount) })}</p>
      {/* There is no page for it yet. */}
      <p className={styles.route}>{text("learn_more")}</p>
      <p>
        {text("agree_carbon")} <span className={styles.carbon}>{text("terms_and_condition")}</span>
      </p>
    </div>
  );
});
