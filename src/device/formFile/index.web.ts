import {files} from '@/device/files';
import type {AppendFile} from './types';

/** The app's documents ("file:") are texts in `files`. A picked picture has an address that the browser can fetch. */
export const appendFile: AppendFile = async (form, field, {uri, name, type}) => {
  const content = uri.startsWith('file:') ? ((await files.read(uri)) ?? '') : await (await fetch(uri)).blob();
  form.append(field, new File([content], name, {type}));
};
