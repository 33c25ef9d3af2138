export type Size = {width: number; height: number};

export type Photo = Size & {
  /** Its address on the device. */
  uri: string;
  /** Its media type. */
  type: string;
};

export type CroppedPhoto = Size & {
  path: string;
  /** Bytes. */
  size: number;
  mime: string;
  /** The file in Base64. */
  data?: string | null;
};

export type PhotoSource = 'camera' | 'library';

/** Fails a picking that the user closed. */
export class PickerClosed extends Error {
  override name = 'PickerClosed';
}

/** Fails a picking whose file can't be read as a picture. All other failures say that the device gave no access. */
export class NoPicture extends Error {
  override name = 'NoPicture';
}

/** Pictures from the camera, from the device's library, and cut to size. */
export type Photos = {
  /** `limit`: the largest size that comes back. `quality`: from 0 to 1. */
  pick: (source: PhotoSource, options: {limit?: Size; quality: number}) => Promise<Photo>;
  /** The user chooses the part of the picture; without a size, its shape too. */
  pickCropped: (source: PhotoSource, options: {size?: Size; quality: number}) => Promise<CroppedPhoto>;
  crop: (address: string, size: Size) => Promise<CroppedPhoto>;
};
