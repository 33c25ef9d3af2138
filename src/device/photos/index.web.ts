import {type CroppedPhoto, NoPicture, type PhotoSource, type Photos, PickerClosed, type Size} from './types';

const TYPE = 'image/jpeg';

/** Opens the browser's file chooser. On phones and tablets it can open the camera. */
const chooseFile = (source: PhotoSource, onChosen?: () => void) =>
  new Promise<File>((resolve, reject) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = 'image/*';
    if (source === 'camera') input.capture = 'environment';
    const finish = (file?: File) => {
      input.remove();
      if (!file) {
        reject(new PickerClosed());
        return;
      }
      onChosen?.();
      resolve(file);
    };
    input.onchange = () => finish(input.files?.[0]);
    input.oncancel = () => finish();
    // On iPads, a file input sends no event unless it is part of the page.
    input.hidden = true;
    document.body.append(input);
    input.click();
  });

/** Returns an image element. An `ImageBitmap` would ignore the camera's rotation in Safari. */
async function decodePicture(file: Blob) {
  const picture = new Image();
  picture.src = URL.createObjectURL(file);
  try {
    await picture.decode();
  } catch {
    throw new NoPicture();
  } finally {
    URL.revokeObjectURL(picture.src);
  }
  return picture;
}

/** Scales the picture until it covers `size`, and cuts off what is outside. */
async function scaleAndCrop(picture: HTMLImageElement, size: Size, quality: number): Promise<Blob> {
  const canvas = document.createElement('canvas');
  Object.assign(canvas, size);
  const scale = Math.max(size.width / picture.width, size.height / picture.height);
  const [width, height] = [picture.width * scale, picture.height * scale];
  const context = canvas.getContext('2d');
  if (context) {
    // JPEG has no transparency: transparent parts would turn black.
    context.fillStyle = 'white';
    context.fillRect(0, 0, size.width, size.height);
    context.drawImage(picture, (size.width - width) / 2, (size.height - height) / 2, width, height);
  }
  return new Promise((resolve, reject) =>
    canvas.toBlob(blob => (blob ? resolve(blob) : reject(new NoPicture('It is too large'))), TYPE, quality),
  );
}

const toBase64 = (blob: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).split(',')[1] ?? '');
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });

/** Crops to the middle of the picture, since the browser version has no tool to choose the part. */
async function cropMiddle(file: Blob, wanted: Size | undefined, quality: number): Promise<CroppedPhoto> {
  const picture = await decodePicture(file);
  const size = wanted ?? {width: picture.width, height: picture.height};
  const blob = await scaleAndCrop(picture, size, quality);
  return {...size, path: URL.createObjectURL(blob), size: blob.size, mime: TYPE, data: await toBase64(blob)};
}

export const photos: Photos = {
  pick: async (source, {limit, quality, onChosen}) => {
    const picture = await decodePicture(await chooseFile(source, onChosen));
    const scale = limit ? Math.min(1, limit.width / picture.width, limit.height / picture.height) : 1;
    const size = {width: Math.round(picture.width * scale), height: Math.round(picture.height * scale)};
    return {...size, uri: URL.createObjectURL(await scaleAndCrop(picture, size, quality)), type: TYPE};
  },
  pickCropped: async (source, {size, quality, onChosen}) =>
    cropMiddle(await chooseFile(source, onChosen), size, quality),
  crop: async (address, size) => cropMiddle(await (await fetch(address)).blob(), size, 0.8),
};
