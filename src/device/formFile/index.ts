import {File} from 'expo-file-system';

import type {AppendFile, LocalFile} from './types';

/**
 * The two roads to the network on phones read a form's file each in its own way: XMLHttpRequest has the system read
 * `uri`, fetch asks for the `bytes`. The method stands on the prototype because the former copies the own fields.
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

/** On phones a form takes such records, which the browser's types don't know. */
type PhoneForm = {append(field: string, part: object): void};

export const appendFile: AppendFile = async (form: PhoneForm, field, file) => form.append(field, new FormFile(file));
