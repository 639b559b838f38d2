import { observer } from "mobx-react-lite";
import { type ReactNode, useEffect, useRef, useState } from "react";
import { formatParsedDateText } from "#/core/dates/date_texts";
import type { FailureTexts } from "#/core/http/describe_failure";
import { openLinkTarget } from "#/core/link_target";
import { AppButton } from "#/design/base/buttons/app_button";
import { TapArea } from "#/design/base/buttons/tap_area";
import { AppPage } from "#/design/base/page/app_page";
import { AppSvgIcon } from "#/design/base/pictures/app_svg_icon";
import { ShimmerBox } from "#/design/base/pictures/shimmer_box";
import { htmlToPlainText } from "#/loyalty/vouchers/rules/voucher_texts";
import { FoldedText } from "#/loyalty/vouchers/views/folded_text";
import { translate } from "#/toolkit/translations";
import { DetailsHeader } from "./details_header";
import styles from "./full_voucher.module.css";
import type { ShownVoucher } from "./shown_voucher";

/** The keys of the page's texts. */
export interface FullVoucherTexts {
  readonly price: string;
  readonly redeemed: string;
  readonly count: string;
  readonly until: string;
  readonly untilValue: string;
  readonly findOutMore: string;
  readonly howToUse: string;
  readonly terms: string;
}

export type LinkPlace = "findOutMore" | "howToUse" | "terms";

interface Props {
  shown: ShownVoucher;
  texts: FullVoucherTexts;
  isLoading: boolean;
  failure: FailureTexts | undefined;
  onLoad: () => Promise<unknown>;
  action: string;
  /** Answers a tap on the button. Without it, there is nothing to do with this voucher. */
  onAction: (() => unknown) | undefined;
  /** Hears of a tap on a link, by where it stands. */
  onLink?: (place: LinkPlace) => unknown;
  /** What stands between the voucher's name and what is said of it. */
  options?: ReactNode;
  /** What lies over the page. */
  children?: ReactNode;
}

/** One voucher in full, with what can be done with it. */
export const FullVoucher = observer(function FullVoucher(page: Props) {
  const { shown, texts, isLoading, failure, onLoad, action, onAction, onLink, options, children } = page;
  if (failure && !isLoading) {
    const title = htmlToPlainText(shown.name) || translate("zq_voucher_title");
    return <AppPage title={title} failure={{ ...failure, onRetry: onLoad }} />;
  }
  return (
    <AppPage
      bar={<span />}
      onRefresh={onLoad}
      footer={
        onAction && (
          <div className={styles.action} data-loading={isLoading}>
            <AppButton label={action} onPress={onAction} />
          </div>
        )
      }
    >
      <div className={styles.page}>
        <DetailsHeader
          shown={shown}
          isLoading={isLoading}
          priceLabel={translate(texts.price)}
          label={action}
        />
        {isLoading ? (
          <BodySkeleton />
        ) : (
          <Body shown={shown} texts={texts} options={options} onLink={onLink} />
        )}
      </div>
      {children}
    </AppPage>
  );
});

const Body = observer(function Body(body: Pick<Props, "shown" | "texts" | "options" | "onLink">) {
  const { shown, texts, options, onLink } = body;
  const { redeemed, expiryDate, findOutMore, howToUse, terms } = shown;
  const findOut = translate(texts.findOutMore);
  const date = formatParsedDateText(expiryDate, "dd MMM yyyy");
  return (
    <>
      {options && <div className={styles.part}>{options}</div>}
      <Description key={shown.description} text={htmlToPlainText(shown.description)} />
      <div className={styles.band} />
      {redeemed && (
        <InfoRow label={translate(texts.redeemed)}>
          <span className={styles.bar}>
            <span style={{ inlineSize: `${Math.min(redeemed.count / redeemed.limit, 1) * 100}%` }} />
            <span>{translate(texts.count, { count: String(redeemed.count) })}</span>
          </span>
        </InfoRow>
      )}
      {date && <InfoRow label={translate(texts.until)}>{translate(texts.untilValue, { date })}</InfoRow>}
      {findOutMore && (
        <InfoRow label={findOut}>
          <TapArea
            label={findOut}
            onTap={() => {
              onLink?.("findOutMore");
              return openLinkTarget(findOutMore);
            }}
          >
            <AppSvgIcon name="img_link" size={25} color="primary1.base" />
          </TapArea>
        </InfoRow>
      )}
      <div className={styles.folded}>
        <FoldedText title={translate(texts.howToUse)} text={howToUse} onLink={() => onLink?.("howToUse")} />
        <FoldedText title={translate(texts.terms)} text={terms} onLink={() => onLink?.("terms")} />
      </div>
    </>
  );
});

/** The voucher's description. A long one is cut at first. */
const Description = observer(function Description({ text }: { text: string }) {
  const [isWhole, setWhole] = useState(false);
  const [isLong, setLong] = useState(false);
  const words = useRef<HTMLParagraphElement>(null);
  useEffect(() => {
    const view = words.current;
    if (!view || isWhole) return;
    const observer = new ResizeObserver(() => setLong(view.scrollHeight > view.clientHeight + 1));
    observer.observe(view);
    return () => observer.disconnect();
  }, [isWhole]);
  if (!text) return null;
  return (
    <div className={styles.description}>
      <p ref={words} data-cut={!isWhole}>
        {text}
      </p>
      {isLong && (
        <TapArea onTap={() => setWhole(!isWhole)}>
          <span className={styles.more}>{translate(isWhole ? "read_less" : "read_more")}</span>
        </TapArea>
      )}
    </div>
  );
});

const InfoRow = observer(function InfoRow({ label, children }: { label: string; children: ReactNode }) {
  return (
    <div className={styles.row}>
      <span>{label}</span>
      <span>{children}</span>
    </div>
  );
});

const BodySkeleton = observer(function BodySkeleton() {
  return (
    <div className={`${styles.skeleton} ${styles.lines}`} aria-busy>
      {["a", "b", "c", "d", "e"].map((line) => (
        <ShimmerBox key={line} height={16} />
      ))}
    </div>
  );
});
