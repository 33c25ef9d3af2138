/*
 * Holds an address as separate form fields, with a blank one to start from.
 */
import type {Field} from '@/store/formFields';

export type AddressFields = {
  /** A landmark or hint for finding the place. */
  spot: Field<string>;
  houseNo: Field<string>;
  street: Field<string>;
  subDistrict: Field<string>;
  district: Field<string>;
  city: Field<string>;
  zip: Field<string>;
};

/**
 * Importers share this one object, so copy it instead of writing into it.
 */
export const noAddress: AddressFields = {
  spot: {value: ''},
  houseNo: {value: ''},
  street: {value: ''},
  subDistrict: {value: ''},
  district: {value: ''},
  city: {value: ''},
  zip: {value: ''},
};
