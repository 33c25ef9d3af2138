import qrcode from 'qrcode-generator';

import {openApp, signIn} from './browser';

/** Holds a code in front of the device's camera. */
function showCode(rows: boolean[][]) {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 480;
  const draw = () => {
    const pen = canvas.getContext('2d');
    if (!pen) return;
    pen.fillStyle = 'white';
    pen.fillRect(0, 0, 480, 480);
    pen.fillStyle = 'black';
    // Whole points: gaps between them are part of no code.
    const side = Math.floor(400 / rows.length);
    rows.forEach((row, y) =>
      row.forEach((isDark, x) => isDark && pen.fillRect(40 + x * side, 40 + y * side, side, side)),
    );
  };
  setInterval(draw, 100);
  navigator.mediaDevices.getUserMedia = async () => canvas.captureStream(10);
}

test('the camera reads a code, with a program of the site itself', async () => {
  const {page, backend, errors} = await openApp({language: 'en', situation: 'deals'});
  backend.remoteConfig.set('isVisibleDealQRCode', 'true');
  await signIn(page);
  await page.getByTestId('settings_tab').waitFor();
  const code = qrcode(0, 'M');
  code.addData('COUPON-5');
  code.make();
  const sides = [...Array(code.getModuleCount()).keys()];
  await page.context().addInitScript(
    showCode,
    sides.map(y => sides.map(x => code.isDark(y, x))),
  );
  await page.goto(`${new URL('/', page.url())}?page=dealPage`);
  const program = page.waitForResponse(response => response.url().endsWith('.wasm'));
  const question = page.waitForRequest(request => `${request.url()} ${request.postData()}`.includes('COUPON-5'));
  await page.getByTestId('redeem_scan').click();
  expect((await program).status()).toBe(200);
  await question;
  expect(errors).toEqual([]);
});
