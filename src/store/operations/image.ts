import * as v from '@badrap/valita';

import {number, read} from '@/base/shape';
import {appendFile} from '@/device/formFile';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {UploadPhotoMutation} from '@/services/graphql/types.generated';

import type {ResponsePart} from '../responsePart';
import {required} from '../serverAnswer';
import type {AppThunk} from '../types';

/** What `uploadImageGql` returns. */
export type UploadedPhoto = ResponsePart<UploadPhotoMutation, ['uploadPhoto']>;

const sentPhoto = v
  .object({
    id: v.union(number(), v.string()),
    largeUrl: v.string().nullable().optional(),
    /** The server's grade of the photo, if the upload asked for it. */
    aestheticLevel: v.string().nullable().optional(),
  })
  .rest(v.unknown());

/** What `uploadImage` returns. Later requests refer to the photo by `id`. */
export type SentPhoto = v.Infer<typeof sentPhoto>;

const imageFile = (uri: string) => ({uri, name: 'image.jpg', type: 'image/jpeg'});

/** Returns the form for `uploadImage`. `fields`: texts that say what the photo is for, such as its `type`. */
export async function imageForm(uri: string, fields: Record<string, string>): Promise<FormData> {
  const form = new FormData();
  await appendFile(form, 'file', imageFile(uri));
  for (const [name, text] of Object.entries(fields)) form.append(name, text);
  return form;
}

// There are two ways to upload a photo, by REST and by GraphQL. They return different records.

export const actionsImage = {
  /** Uploads by REST. `onProgress`: gets the sent part, from 0 to 1, or -1 if the size is unknown. */
  uploadImage:
    (form: FormData, onProgress?: (part: number) => void): AppThunk<Promise<SentPhoto>> =>
    async (_dispatch, _getState, {api}) =>
      read(sentPhoto, await api.uploadImage(form, onProgress)),

  /** Uploads by GraphQL. `onProgress`: called once, with 100, when the upload is complete. */
  uploadImageGql:
    (
      type: string,
      uri: string,
      businessId: number,
      onProgress?: (percent: number) => void,
    ): AppThunk<Promise<UploadedPhoto>> =>
    async () => {
      const response = await getGraphqlSdk().uploadPhoto({in: {file: imageFile(uri), type, meta: {businessId}}});
      const photo = required(response.uploadPhoto);
      onProgress?.(100);
      return photo;
    },
};
