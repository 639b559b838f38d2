import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { settings } from "#/core/settings";
import { retryLostPictures } from "#/design/base/pictures/lost_pictures";
import { desk } from "#standin/core/desk_client";
import { VoucherPicture } from "./voucher_picture";

test("the picture of a voucher that couldn't be loaded comes with a refresh", async () => {
  await desk.arrange({ path: "*/coast.webp", status: 503, once: true });
  await render(
    <div style={{ width: 80, height: 80 }}>
      <VoucherPicture url={`${settings.hosts.site}/pictures/coast.webp?voucher`} />
    </div>,
  );
  const answers = async () =>
    (await desk.log()).filter(({ path }) => path.endsWith("/coast.webp")).map(({ status }) => status);
  await expect.poll(answers).toEqual([503]);
  retryLostPictures();
  await expect.poll(answers).toEqual([200, 503]);
});
