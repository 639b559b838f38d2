import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { formatDateWithPattern } from "#/core/dates/date_texts";
import { reportFailure } from "#/core/http/api_error";
import { AppButton } from "#/design/base/buttons/app_button";
import { AppSecondaryButton } from "#/design/base/buttons/app_secondary_button";
import { AppPage } from "#/design/base/page/app_page";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { balanceText, pointsText } from "#/loyalty/vouchers/rules/voucher_points";
import { getPeloraRemoteDataSource } from "#/member/session/member_services";
import { refreshProfile } from "#/member/session/profile_refresh";
import { SessionManager } from "#/member/session/session_manager";
import { translate } from "#/toolkit/translations";
import type { ThanksTraits } from "./cart_traits";
import styles from "./thanks_view.module.css";

interface Props {
  /** The price of the order, in points. */
  total: number;
  /** The categories of what was ordered. */
  categories: readonly string[] | undefined;
  traits: ThanksTraits;
}

/** Thanks for an order, and what it has cost. */
export const ThanksView = observer(function ThanksView({ total, categories = [], traits }: Props) {
  const { texts } = traits;
  const [date] = useState(() => formatDateWithPattern(new Date(), "dd MMMM yyyy"));
  const isLoading = useFreshPoints();
  const thanks = translate(texts.thanks);
  const rows = [
    [translate("date"), date],
    [translate(texts.spent), pointsText(total)],
    [
      translate(texts.left),
      isLoading ? <ShimmerBox key="balance" width={100} height={15} /> : balanceText(SessionManager.profile),
    ],
  ] as const;
  return (
    <AppPage title={translate(texts.title)}>
      <div className={styles.page}>
        <AppSvgIcon name="img_voucher_redeemed" size={160} label={thanks} />
        <h2>{thanks}</h2>
        <p>{translate(texts.description)}</p>
        <dl className={styles.card}>
          {rows.map(([label, value]) => (
            <div key={label}>
              <dt>{label}</dt>
              <dd>{value}</dd>
            </div>
          ))}
        </dl>
        <AppButton label={translate(texts.wallet)} onPress={() => traits.openWallet(categories)} />
        <AppSecondaryButton label={translate(texts.shop)} onPress={traits.openShop} />
      </div>
    </AppPage>
  );
});

/** Reads the balance anew. Answers whether that goes on. */
function useFreshPoints(): boolean {
  const [isLoading, setLoading] = useState(true);
  useEffect(() => {
    void refreshProfile(getPeloraRemoteDataSource())
      .catch(reportFailure)
      .then(() => setLoading(false));
  }, []);
  return isLoading;
}
