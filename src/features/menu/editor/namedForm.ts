import type {Field} from '@/store/formFields';

type English = {englishName: Field<string>; autoEnglishName: string};

/** A form with a name and its English name. `autoEnglishName`: the platform's translation of the name. */
export type NamedForm = English & {
  primaryName: Field<string>;
  /** The name to which `englishName` belongs. While staff type another name, this is still the old one. */
  previousPrimaryName: string;
  /** The English names of all names that the field had before. */
  formerEnglish?: Record<string, English>;
};

const noEnglish: English = {englishName: {value: ''}, autoEnglishName: ''};

/**
 * Returns the English name for the present `primaryName`: the earlier one if staff have restored an old name, else an
 * empty one.
 */
export function matchEnglishToName({
  primaryName: {value: name},
  previousPrimaryName,
  englishName,
  autoEnglishName,
  formerEnglish,
}: NamedForm) {
  const englishByName = {...formerEnglish, [previousPrimaryName]: {englishName, autoEnglishName}};
  return {...noEnglish, ...englishByName[name], previousPrimaryName: name, formerEnglish: englishByName};
}

/**
 * Returns the English name that staff have typed, or an empty text if it is the platform's translation. The server
 * translates names that come without an English one.
 */
export function getTypedEnglish(form: NamedForm): string {
  const {englishName, autoEnglishName} = matchEnglishToName(form);
  return englishName.value === autoEnglishName ? '' : englishName.value;
}

/** Adds the platform's translation of the present name. An English name that staff have typed stays. */
export function fillEnglishName(form: NamedForm, translation: string) {
  const names = matchEnglishToName(form);
  const autoEnglishName = translation || names.autoEnglishName;
  return {...names, autoEnglishName, englishName: {value: getTypedEnglish(form) || autoEnglishName}};
}
