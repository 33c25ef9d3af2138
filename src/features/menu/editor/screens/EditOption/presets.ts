/*
 * Builds two ready-made options, with Thai names and English ones beside them, whose fields can be
 * spread over the page state. They are created once when the module loads, and that identity
 * matters: `PresetOption` recognises untouched choices by comparing the `values` array by
 * reference.
 */
import type {EditOptionPage, EditPropertyValue} from '../../state/editOptionPage';

type Preset = Pick<
  EditOptionPage,
  'primaryName' | 'thaiName' | 'englishName' | 'min' | 'max' | 'needToChoose' | 'mostToChoose' | 'values'
>;

/**
 * The empty `autoEnglishName` marks the English name as differing from any translation, so that it
 * is sent like one that staff entered.
 */
const choice = (name: string, englishName: string): EditPropertyValue => ({
  primaryName: {value: name},
  previousPrimaryName: name,
  englishName: {value: englishName},
  autoEnglishName: '',
  additionalPrice: {value: '0'},
  selfPickupPrice: {value: ''},
  offlinePrice: {value: ''},
  outOfStock: {value: false},
  status: 'AVAILABLE',
});

/** Returns a preset for an option from which customers must take exactly one choice. */
const preset = (name: string, englishName: string, values: EditPropertyValue[]): Preset => ({
  primaryName: {value: name},
  thaiName: {value: name},
  englishName: {value: englishName},
  min: {value: '1'},
  max: {value: '1'},
  needToChoose: {value: true},
  mostToChoose: {value: false},
  values,
});

export const PRESET_SUGAR_OPTION = preset('ความหวาน', 'Sweetness level', [
  choice('ไม่หวาน (0%)', 'Not sweet (0%)'),
  choice('หวานน้อยมาก (25%)', 'Slightly sweet (25%)'),
  choice('หวานน้อย  (50%)', 'Half sweet (50%)'),
  choice('หวานปกติ (100%)', 'Normal sweet (100%)'),
]);

export const PRESET_SAUCE_OPTION = preset('ซอส / เครื่องปรุง', 'Sauces / condiments', [
  choice('รับ', 'Include'),
  choice('ไม่รับ', 'No'),
]);

/**
 * Compares the exact text, so a name with one extra space is no longer that of a preset.
 */
export const isNameOfPreset = (field: 'primaryName' | 'thaiName' | 'englishName', name: string) =>
  [PRESET_SUGAR_OPTION, PRESET_SAUCE_OPTION].some(option => option[field].value === name);
