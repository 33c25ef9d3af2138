import {
  type ChoosePart,
  type CroppedPhoto,
  NoPicture,
  type PhotoSource,
  type Photos,
  PickerClosed,
  type PicturePart,
  type Size,
} from './types';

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

const wholePicture: PicturePart = {x: 0, y: 0, width: 1, height: 1};

/** Cuts out a part of the picture, and scales it to `size`. */
async function cropAndScale(picture: HTMLImageElement, part: PicturePart, size: Size, quality: number): Promise<Blob> {
  const canvas = document.createElement('canvas');
  Object.assign(canvas, size);
  const [width, height] = [size.width / part.width, size.height / part.height];
  const context = canvas.getContext('2d');
  if (context) {
    // JPEG has no transparency: transparent parts would turn black.
    context.fillStyle = 'white';
    context.fillRect(0, 0, size.width, size.height);
    context.drawImage(picture, -part.x * width, -part.y * height, width, height);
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

/** Returns the largest part of this shape in the middle of the picture. */
function getMiddle(picture: Size, shape: Size): PicturePart {
  const scale = Math.max(shape.width / picture.width, shape.height / picture.height);
  const width = shape.width / scale / picture.width;
  const height = shape.height / scale / picture.height;
  return {x: (1 - width) / 2, y: (1 - height) / 2, width, height};
}

/** If less than this fraction of a picture has to be cut off, the user isn't asked for the part. */
const SMALL_CUT = 0.01;

/** Pixels of the longer side. */
const PREVIEW_LENGTH = 1600;

/** Shows the user a small copy of the picture, since photos of 100 megapixels would make the cropper slow. */
async function choosePartInPreview(picture: HTMLImageElement, shape: Size, choosePart: ChoosePart) {
  const scale = PREVIEW_LENGTH / Math.max(picture.width, picture.height);
  const size = {width: Math.ceil(picture.width * scale), height: Math.ceil(picture.height * scale)};
  const address = URL.createObjectURL(await cropAndScale(picture, wholePicture, size, 0.8));
  try {
    return await choosePart(address, shape);
  } finally {
    URL.revokeObjectURL(address);
  }
}

async function crop(
  file: Blob,
  wanted: Size | undefined,
  quality: number,
  choosePart: ChoosePart,
): Promise<CroppedPhoto> {
  const picture = await decodePicture(file);
  const size = wanted ?? {width: picture.width, height: picture.height};
  const middle = getMiddle(picture, size);
  const needsChoice = middle.width * middle.height < 1 - SMALL_CUT;
  const part = needsChoice ? await choosePartInPreview(picture, size, choosePart) : middle;
  const blob = await cropAndScale(picture, part, size, quality);
  return {...size, path: URL.createObjectURL(blob), size: blob.size, mime: TYPE, data: await toBase64(blob)};
}

export const photos: Photos = {
  pick: async (source, {limit, quality, onChosen}) => {
    const picture = await decodePicture(await chooseFile(source, onChosen));
    const scale = limit ? Math.min(1, limit.width / picture.width, limit.height / picture.height) : 1;
    const size = {width: Math.round(picture.width * scale), height: Math.round(picture.height * scale)};
    return {...size, uri: URL.createObjectURL(await cropAndScale(picture, wholePicture, size, quality)), type: TYPE};
  },
  pickCropped: async (source, {size, quality, onChosen, choosePart}) =>
    crop(await chooseFile(source, onChosen), size, quality, choosePart),
  crop: async (address, size, choosePart) => crop(await (await fetch(address)).blob(), size, 0.8, choosePart),
};
