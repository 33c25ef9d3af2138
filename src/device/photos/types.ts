export type Size = {width: number; height: number};

export type Photo = Size & {
  uri: string;
  /** The media type, such as "image/jpeg". */
  type: string;
};

export type CroppedPhoto = Size & {
  /** The picture's address. On iOS, "file://" is missing. */
  path: string;
  /** Bytes. */
  size: number;
  mime: string;
  /** The file in Base64. */
  data?: string | null;
};

/** A part of a picture. All numbers are fractions of the picture's width or height: the whole picture has width 1. */
export type PicturePart = {x: number; y: number; width: number; height: number};

/**
 * Lets the user choose a part of a picture. `address`: the picture's URL. `shape`: the part has this ratio of width to
 * height. Rejects with `PickerClosed` if the user chooses none.
 */
export type ChoosePart = (address: string, shape: Size) => Promise<PicturePart>;

export type PhotoSource = 'camera' | 'library';

/** The error of a picker that the user closed. */
export class PickerClosed extends Error {
  override name = 'PickerClosed';
}

/** The chosen file can't be read as a picture. Errors other than this and `PickerClosed` mean that access is denied. */
export class NoPicture extends Error {
  override name = 'NoPicture';
}

type PickOptions = {
  /** From 0 to 1. */
  quality: number;
  /**
   * Called when the user has chosen a file, which then takes a moment to read. Only browsers call this: phones ignore
   * presses until the file is read, and their picker may close without a result.
   */
  onChosen?: () => void;
};

/** Pictures from the camera, from the device's library, and cut to size. */
export type Photos = {
  /** Larger pictures are scaled down to `limit`. */
  pick: (source: PhotoSource, options: PickOptions & {limit?: Size}) => Promise<Photo>;
  /**
   * Lets the user crop a picture to `size`. Without a size, the user also chooses the shape. `choosePart`: only for
   * browsers, since phones have a cropper of their own.
   */
  pickCropped: (
    source: PhotoSource,
    options: PickOptions & {size?: Size; choosePart: ChoosePart},
  ) => Promise<CroppedPhoto>;
  crop: (address: string, size: Size, choosePart: ChoosePart) => Promise<CroppedPhoto>;
};
