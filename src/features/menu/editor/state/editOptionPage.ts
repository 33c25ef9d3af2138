import {createSlice} from '@reduxjs/toolkit';

import type {TGenPropertyValueStatusInput} from '@/services/graphql/enums';
import {type Field, mergeFields} from '@/store/pageForm';
import type {NamedForm} from '../namedForm';

/** How a choice changes the price. */
export enum ValueCondition {
  Default,
  Increase,
  Decrease,
}

/** One choice of the option, as its editor holds it. Prices are signed changes, as typed. */
export type EditPropertyValue = NamedForm & {
  /** New ones have none. */
  id?: string;
  additionalPrice: Field<string>;
  selfPickupPrice: Field<string>;
  offlinePrice: Field<string>;
  outOfStock: Field<boolean>;
  status?: TGenPropertyValueStatusInput;
};

export type EditOptionPage = NamedForm & {
  isFetching: boolean;
  thaiName: Field<string>;
  /** The fewest and the most choices that a customer takes, as far as the two boxes let them count: `getChoiceLimits`. */
  min: Field<string>;
  max: Field<string>;
  /** Whether a customer must choose, and may take several. */
  needToChoose: Field<boolean>;
  mostToChoose: Field<boolean>;
  values: EditPropertyValue[];
  editPropertyValue: EditPropertyValue;
  /** Where in `values` the edited choice goes. */
  currentPropertyValueIndex: number;
  valueCondition: ValueCondition;
  showPreset: boolean;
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
