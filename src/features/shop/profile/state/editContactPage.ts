/*
 * Holds what the user has typed on the contact page, apart from the saved shop. Each input keeps
 * its value in a `Field`, while the phone numbers form one list with a parallel list of errors.
 * `setEditContactPage` merges fields into this state, and `resetEditContactPage` drops them all.
 */
import {createSlice} from '@reduxjs/toolkit';

import {type AddressFields, noAddress} from '@/shared/shop/addressFields';
import {type Field, mergeFields} from '@/store/formFields';

export type ContactForm = AddressFields & {
  coordinate: Field<{latitude?: number; longitude?: number}>;
  /** `errorMessage` has an entry for each number. */
  phoneNumbers: {value: {number: string}[]; errorMessage: (string | undefined)[]};
  facebook: Field<string>;
  email: Field<string>;
  website: Field<string>;
  corvi: Field<string>;
  instagram: Field<string>;
  changed: boolean;
};

/**
 * An empty `coordinate.value` means that no position is chosen, since both of its parts are
 * optional.
 */
const initialState: ContactForm = {
  ...noAddress,
  coordinate: {value: {}},
  phoneNumbers: {value: [], errorMessage: []},
  facebook: {value: ''},
  email: {value: ''},
  website: {value: ''},
  corvi: {value: ''},
  instagram: {value: ''},
  changed: false,
};

const slice = createSlice({
  name: 'editContactPage',
  initialState,
  reducers: {setEditContactPage: mergeFields<ContactForm>(), resetEditContactPage: () => initialState},
});

export const actionsEditContactPage = slice.actions;
export default slice.reducer;
