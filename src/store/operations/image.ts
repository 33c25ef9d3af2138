import * as v from '@badrap/valita';

import {number, read} from '@/base/shape';
import {appendFile} from '@/device/formFile';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {UploadPhotoMutation} from '@/services/graphql/types.generated';

import type {AnswerPart} from '../answerPart';
import {required} from '../serverAnswer';
import type {AppThunk} from '../types';

export type UploadedPhoto = AnswerPart<UploadPhotoMutation, ['uploadPhoto']>;

const sentPhoto = v
  .object({
    id: v.union(number(), v.string()),
    largeUrl: v.string().nullable().optional(),
    /** Only where a grade was asked for and given. */
    aestheticLevel: v.string().nullable().optional(),
  })
  .rest(v.unknown());

/** What names the photo to the server from now on is its `id`. */
export type SentPhoto = v.Infer<typeof sentPhoto>;

const imageFile = (uri: string) => ({uri, name: 'image.jpg', type: 'image/jpeg'});

/** The form of the photo upload: the picture, and texts that say what it is. */
export async function imageForm(uri: string, fields: Record<string, string>): Promise<FormData> {
  const form = new FormData();
  await appendFile(form, 'file', imageFile(uri));
  for (const [name, text] of Object.entries(fields)) form.append(name, text);
  return form;
}

export const actionsImage = {
  /** `onProgress` hears the part that is sent, 0 to 1, or -1 when the platform doesn't tell the size. */
  uploadImage:
    (form: FormData, onProgress?: (part: number) => void): AppThunk<Promise<SentPhoto>> =>
    async (_dispatch, _getState, {api}) =>
      read(sentPhoto, await api.uploadImage(form, onProgress)),

  /** `onProgress` is called once, with 100, when the picture has arrived. */
  uploadImageGql:
    (
      type: string,
      uri: string,
      businessId: number,
      onProgress?: (percent: number) => void,
    ): AppThunk<Promise<UploadedPhoto>> =>
    async () => {
      const answer = await getGraphqlSdk().uploadPhoto({in: {file: imageFile(uri), type, meta: {businessId}}});
      const photo = required(answer.uploadPhoto);
      onProgress?.(100);
      return photo;
    },
};
