import {createSlice} from '@reduxjs/toolkit';

import type {TGenPropertyValueStatusInput} from '@/services/graphql/enums';
import {type Field, mergeFields} from '@/store/formFields';
import type {NamedForm} from '../namedForm';

/** How a choice changes the price of the item: not at all, up or down. */
export enum ValueCondition {
  Default,
  Increase,
  Decrease,
}

/** A choice of the option in the form. Its prices are changes of the item's price: negative ones lower it. */
export type EditPropertyValue = NamedForm & {
  /** Undefined for a new choice. */
  id?: string;
  additionalPrice: Field<string>;
  selfPickupPrice: Field<string>;
  offlinePrice: Field<string>;
  outOfStock: Field<boolean>;
  status?: TGenPropertyValueStatusInput;
};

/** The form of the option editor. */
export type EditOptionPage = NamedForm & {
  isFetching: boolean;
  thaiName: Field<string>;
  /**
   * How many choices customers must take (`min`) and may take (`max`) if the checkboxes below are ticked.
   * `getChoiceLimits` returns the numbers that are saved.
   */
  min: Field<string>;
  max: Field<string>;
  /** A checkbox: customers must take a choice. */
  needToChoose: Field<boolean>;
  /** A checkbox: customers may take several choices. */
  mostToChoose: Field<boolean>;
  values: EditPropertyValue[];
  /** The choice that is open in its own form. */
  editPropertyValue: EditPropertyValue;
  /** The index of the edited choice in `values`. */
  currentPropertyValueIndex: number;
  valueCondition: ValueCondition;
  /** Whether the buttons for presets are shown. A preset fills the form of a new option. */
  showPreset: boolean;
  /** Whether a preset has filled the form. */
  usePreset: boolean;
};

const initialState: EditOptionPage = {
  isFetching: false,
  primaryName: {value: ''},
  thaiName: {value: ''},
  englishName: {value: ''},
  previousPrimaryName: '',
  autoEnglishName: '',
  min: {value: '0'},
  max: {value: '1'},
  needToChoose: {value: false},
  mostToChoose: {value: false},
  values: [],
  editPropertyValue: {
    primaryName: {value: ''},
    englishName: {value: ''},
    previousPrimaryName: '',
    autoEnglishName: '',
    additionalPrice: {value: ''},
    selfPickupPrice: {value: ''},
    offlinePrice: {value: ''},
    outOfStock: {value: false},
    status: 'AVAILABLE',
  },
  currentPropertyValueIndex: 0,
  valueCondition: ValueCondition.Default,
  showPreset: false,
  usePreset: false,
};

const slice = createSlice({
  name: 'editOptionPage',
  initialState,
  reducers: {setEditOptionPage: mergeFields<EditOptionPage>(), resetEditOptionPage: () => initialState},
});

export const eventEditOptionPage = slice.actions;
export default slice.reducer;
