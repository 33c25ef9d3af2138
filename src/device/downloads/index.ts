import {Directory, File, Paths} from 'expo-file-system';
import {Platform} from 'react-native';

import {files} from '../files';
import {permissions} from '../permissions';
import {NotAllowed} from '../permissions/types';
import {sharing} from '../sharing';
import type {SavedFile, SaveFile} from './types';

const MAX_FAILED_WRITES = 5;

/** Writes the file under the first free name: name.pdf, name(1).pdf, name(2).pdf … */
function writeInto(folder: Directory, {name, data}: SavedFile): File {
  const [base, ...extensions] = (name.split(/[/\\]/).at(-1) || 'file').split('.');
  const nameWith = (number: number) => [number ? `${base}(${number})` : base, ...extensions].join('.');
  // If a file of another app has the name, `exists` is false, but the write fails. So a failure tries the next name.
  let failedWrites = 0;
  for (let number = 0; ; number++) {
    const file = new File(folder, nameWith(number));
    if (file.exists) continue;
    try {
      // In Android's public folders, only the folder can create a file: writing to a missing file fails.
      folder.createFile(file.name, null).write(data.replace(/^data:.*?,/, ''), {encoding: 'base64'});
      return file;
    } catch (failure) {
      if (file.exists) file.delete();
      if (++failedWrites === MAX_FAILED_WRITES) throw failure;
    }
  }
}

const saveOnAndroid: SaveFile = async file => {
  // From Android 13 on, apps need no permission to add files.
  if (Number(Platform.Version) < 33 && (await permissions.request(['photos']))[0] !== 'granted') {
    throw new NotAllowed('photos');
  }
  // `external` is "(root)/Android/data/…".
  const storageRoot = files.external.split('Android/')[0];
  writeInto(new Directory(`${storageRoot}Download/`), file);
  return true;
};

const saveOnApple: SaveFile = async file => {
  const copy = writeInto(Paths.document, file);
  try {
    return await sharing.shareFile({file: copy.uri, type: file.type});
  } finally {
    copy.delete();
  }
};

/** The latest share sheet. Only one can be open, so the next file waits for it. */
let latestSheet: Promise<unknown> = Promise.resolve();

function saveInTurn(file: SavedFile) {
  const saved = latestSheet.then(() => saveOnApple(file));
  latestSheet = saved.catch(() => {});
  return saved;
}

export const saveFile: SaveFile = Platform.OS === 'ios' ? saveInTurn : saveOnAndroid;
