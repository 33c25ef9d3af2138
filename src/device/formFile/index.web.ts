import {files} from '@/device/files';
import type {AppendFile} from './types';

/** Browsers can fetch a picked picture, but not the app's own documents ("file:"). `files` stores those as text. */
export const appendFile: AppendFile = async (form, field, {uri, name, type}) => {
  const content = uri.startsWith('file:') ? ((await files.read(uri)) ?? '') : await (await fetch(uri)).blob();
  form.append(field, new File([content], name, {type}));
};
