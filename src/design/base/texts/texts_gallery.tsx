import { observer } from "mobx-react-lite";
import { useState } from "react";
import { formatParsedDateText } from "#/core/dates/date_texts";
import { translate } from "#/toolkit/translations";
import { BulletList } from "./bullet_list";
import { HtmlText } from "./html_text";
import { InlineTagText } from "./inline_tag_text";
import { LinkedText } from "./linked_text";
import { MarkdownText } from "./markdown_text";
import styles from "./texts_gallery.module.css";

const html = `<h1>Heading 1</h1><h2>Heading 2</h2><h3>Heading 3</h3><h4>Heading 4</h4><h5>Heading 5</h5><h6>Heading 6</h6>
<p>Each passenger may take <b>one bag</b> and <i>one</i> small item. <a href="https://www.talvora.example/bags">All rules for baggage</a></p>
<ul><li>up to 7 kg</li><li>up to 55 × 40 × 23 cm, wheels and handles included</li></ul><ol><li>Weigh</li><li>Measure</li></ol>
<table><tr><th>Cabin</th><th>Carry-on baggage</th><th>Checked baggage</th><th>Sports equipment</th></tr>
<tr><td>Economy</td><td>7 kg</td><td>23 kg</td><td>Counts as checked baggage</td></tr></table>
<blockquote>Averylongwordthatnobodywouldeverwritebutthatcomesoutofsomeservicenonetheless</blockquote>
<script>document.body.innerHTML = "Harm"</script><p style="position: fixed; inset: 0" onclick="alert()">Only words are left of this.</p>`;

const markdown = `### Markdown
Read the **terms** at [talvora.example](https://www.talvora.example/terms).

| Fare | Change |
| --- | --- |
| Light | not possible |
| Flex | free of charge |`;

/** Texts with links, dates, and texts from outside. */
export default observer(function TextsGallery() {
  const [taps, setTaps] = useState(0);
  const onTap = () => setTaps(taps + 1);
  const date = formatParsedDateText("2025-03-07", "EEEE d MMMM yyyy");
  return (
    <div className={styles.list}>
      <output>Taps: {taps}</output>
      <LinkedText
        text={translate("booking_bottom_sheet_price_time_to_think_message")}
        style={{ type: "b1bk", color: "neutral2.udark" }}
        spans={[
          { key: "balance", text: "GBP 214.50", style: { type: "b1b", color: "primary2.base" } },
          { key: "date", text: date, style: { type: "b1b", color: "primary2.base" } },
        ]}
      />
      <LinkedText
        text={`${translate("check_in_lounge_access_full_term_condition")} @here`}
        textAlign="center"
        spans={[{ key: "here", text: translate("booking_click_here"), onTap }]}
      />
      <InlineTagText text={translate("booking_request_dietary")} links={[{ key: "request", onTap }]} />
      <BulletList
        title="Before you fly"
        lines={[
          "Check your passport",
          <LinkedText key="bags" text="Weigh @bags" spans={[{ key: "bags", text: "your bags", onTap }]} />,
        ]}
      />
      <HtmlText html={html} />
      <MarkdownText text={markdown} />
    </div>
  );
});
