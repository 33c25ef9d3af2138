/*
 * Checks which part of a picked cover photo reaches the server. Striped photos are drawn in the
 * page and handed to its file chooser; the uploaded file is then downloaded, and its size and edge
 * colours tell which part was kept. `drawStripes` and `describePicture` run inside the page, so
 * they can't use anything from the scope of this module.
 */
import type {Page} from 'playwright-core';

import {openApp, signIn} from './browser';

/** Draws a photo with a red, a green and a blue stripe, from top to bottom. Returns the file in Base64. */
function drawStripes(size: {width: number; height: number}) {
  const canvas = document.createElement('canvas');
  Object.assign(canvas, size);
  const context = canvas.getContext('2d');
  for (const [index, colour] of ['#f00', '#0f0', '#00f'].entries()) {
    if (context) context.fillStyle = colour;
    // The extra pixel covers the seam where a third isn't whole, as in 1600 / 3 = 533.33. The next
    // stripe paints over it, and the canvas clips the last one.
    context?.fillRect(0, (index * size.height) / 3, size.width, size.height / 3 + 1);
  }
  return canvas.toDataURL('image/jpeg').split(',')[1] ?? '';
}

/** Returns the size of a picture, and the colour at its top and bottom. */
async function describePicture(address: string) {
  const picture = new Image();
  picture.src = address;
  await picture.decode();
  const {width, height} = picture;
  const canvas = document.createElement('canvas');
  Object.assign(canvas, {width, height});
  const context = canvas.getContext('2d');
  context?.drawImage(picture, 0, 0);
  const colourAt = (y: number) => {
    const [red = 0, green = 0, blue = 0] = context?.getImageData(width / 2, y, 1, 1).data ?? [];
    // JPEG changes colours slightly, so the strongest channel decides: (254, 0, 0) has its maximum
    // at index 0, "red".
    return ['red', 'green', 'blue'][[red, green, blue].indexOf(Math.max(red, green, blue))];
  };
  return {width, height, top: colourAt(0), bottom: colourAt(height - 1)};
}

async function pickPhoto(page: Page, size: {width: number; height: number}) {
  // Start waiting before the click, or the event could pass unnoticed.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', {name: 'Choose Photo'}).click();
  const buffer = Buffer.from(await page.evaluate(drawStripes, size), 'base64');
  await (await chooser).setFiles({name: 'photo.jpg', mimeType: 'image/jpeg', buffer});
}

/** Returns a description of the next uploaded photo. */
async function nextUpload(page: Page) {
  // Call this before the step that starts the upload, and await the result afterwards.
  const response = await page.waitForResponse(
    response => response.url().endsWith('/photos') && response.request().method() === 'POST',
  );
  const {largeUrl} = await response.json();
  const file = Buffer.from(await (await fetch(largeUrl)).arrayBuffer());
  // A data URL keeps the canvas readable, which a picture from another origin might not.
  return page.evaluate(describePicture, `data:image/jpeg;base64,${file.toString('base64')}`);
}

test('staff choose the part of an upright photo, but not of a photo in the right shape', async () => {
  const {page, errors} = await openApp({language: 'en', path: '?link=dpq://restaurantPhoto'});
  await signIn(page);
  const edit = page.getByTestId('restaurantPhoto_cover_edit');
  const frame = page.getByTestId('cropper');

  await edit.click();
  await pickPhoto(page, {width: 900, height: 1600});
  await frame.waitFor();
  await page.keyboard.press('Escape');

  await edit.click();
  await pickPhoto(page, {width: 900, height: 1600});
  await frame.hover();
  await page.mouse.down();
  await page.mouse.move(200, 840, {steps: 5});
  await page.mouse.up();
  const upload = nextUpload(page);
  await page.getByTestId('photoCropper_choose').click();
  // At full width, a 16:9 part is 900 × 506 pixels. It fits into the red stripe of 533 only if it
  // starts within the top 27.
  expect(await upload).toEqual({width: 1920, height: 1080, top: 'red', bottom: 'red'});

  await page.getByTestId('coverPhotoGrading_change').click();
  // This photo is 16:9 already, so picking it is enough to start the upload.
  const secondUpload = nextUpload(page);
  await pickPhoto(page, {width: 1600, height: 900});
  expect(await secondUpload).toEqual({width: 1920, height: 1080, top: 'red', bottom: 'blue'});
  expect(errors).toEqual([]);
});
