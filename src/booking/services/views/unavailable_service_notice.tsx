import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import type { ServicePageCtrl } from "#/booking/services/service_page_ctrl";
import { NoticeBox } from "#/design/base/notices/notice_box";
import { NoticeType } from "#/design/base/notices/notice_frame";
import { translate } from "#/toolkit/translations";

interface Props {
  page: ServicePageCtrl;
  /** The key of the notice's title. That of its text ends in "_description". */
  titleKey?: string;
}

/** The notice in the place of a flight or direction for which nobody sells the service. */
export const UnavailableServiceNotice = observer(function UnavailableServiceNotice({
  page,
  titleKey = "check_in_lounge_service_unavailable",
}: Props) {
  const textKey = `${titleKey}_description`;
  useEffect(() => page.reportAbsence(textKey), [page, textKey]);
  return <NoticeBox type={NoticeType.error} title={translate(titleKey)} message={translate(textKey)} />;
});
