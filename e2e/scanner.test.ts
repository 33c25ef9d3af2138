/*
 * Replaces the camera with a canvas that shows a QR code, then follows a scan from the decoder's
 * download to the request with the scanned text. The reply to that request is held back, so that
 * the button's dimmed state lasts long enough to be observed.
 */
import qrcode from 'qrcode-generator';

import {openApp, signIn} from './browser';

/** Shows a QR code to the device's camera. */
function showCode(rows: boolean[][]) {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 480;
  const draw = () => {
    const context = canvas.getContext('2d');
    if (!context) return;
    context.fillStyle = 'white';
    context.fillRect(0, 0, 480, 480);
    context.fillStyle = 'black';
    // Round down to whole pixels, since a code with gaps between its squares can't be read.
    const moduleSize = Math.floor(400 / rows.length);
    // With 21 rows, a square is 19 pixels wide and the code 399, inside a white margin of at least
    // 40.
    rows.forEach((row, y) =>
      row.forEach(
        (isDark, x) => isDark && context.fillRect(40 + x * moduleSize, 40 + y * moduleSize, moduleSize, moduleSize),
      ),
    );
  };
  // A captured canvas only yields a new frame when something is painted, so keep painting.
  setInterval(draw, 100);
  navigator.mediaDevices.getUserMedia = async () => canvas.captureStream(10);
}

test('the camera reads a QR code with a decoder that the site itself serves; the button is dimmed meanwhile', async () => {
  const {page, backend, errors} = await openApp({language: 'en', situation: 'deals'});
  backend.remoteConfig.set('isVisibleDealQRCode', 'true');
  await signIn(page);
  await page.getByTestId('settings_tab').waitFor();
  const code = qrcode(0, 'M');
  code.addData('COUPON-5');
  code.make();
  const indexes = [...Array(code.getModuleCount()).keys()];
  // The script only takes effect in pages loaded from now on, hence the navigation below. Its
  // argument must be plain data, so the code is passed as rows of booleans.
  await page.context().addInitScript(
    showCode,
    indexes.map(y => indexes.map(x => code.isDark(y, x))),
  );
  await page.goto(`${new URL('/', page.url())}?page=dealPage`);
  const decoderResponse = page.waitForResponse(response => response.url().endsWith('.wasm'));
  const redeemRequest = page.waitForRequest(request => `${request.url()} ${request.postData()}`.includes('COUPON-5'));
  const respond = backend.hold({operation: 'getDealDetail'});
  await page.getByTestId('redeem_scan').click();
  expect((await decoderResponse).status()).toBe(200);
  await redeemRequest;
  const waitForOpacity = (opacity: string) =>
    page.waitForFunction(expected => {
      const button = document.querySelector('[data-testid="redeem_scan"]');
      return button && getComputedStyle(button).opacity === expected;
    }, opacity);
  // Computed styles are strings, so the opacity is compared as text.
  await waitForOpacity('0.5');
  respond();
  await waitForOpacity('1');
  expect(errors).toEqual([]);
});
