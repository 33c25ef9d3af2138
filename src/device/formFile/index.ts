import {File} from 'expo-file-system';

import type {AppendFile, LocalFile} from './types';

/**
 * A file in a form. On phones, XMLHttpRequest lets the system read `uri`, and `fetch` calls `bytes`. Keep `bytes` a
 * method of the class: XMLHttpRequest passes all own properties to the system, which accepts no functions.
 */
class FormFile {
  readonly uri: string;
  readonly name: string;
  readonly type: string;

  constructor({uri, name, type}: LocalFile) {
    this.uri = uri;
    this.name = name;
    this.type = type;
  }

  bytes() {
    return new File(this.uri).bytes();
  }
}

/** On phones, `FormData` also accepts a `FormFile`. The browser's types don't allow that. */
type PhoneForm = {append(field: string, part: object): void};

export const appendFile: AppendFile = async (form: PhoneForm, field, file) => form.append(field, new FormFile(file));
