import type {Field} from '@/store/pageForm';

type English = {englishName: Field<string>; autoEnglishName: string};

/** A name with its English: the one shown, and what the platform makes of the name. */
export type NamedForm = English & {
  primaryName: Field<string>;
  /** The name to which the English belongs, while another one is typed. */
  previousPrimaryName: string;
  /** The English of names that were in the field before. */
  formerEnglish?: Record<string, English>;
};

const noEnglish: English = {englishName: {value: ''}, autoEnglishName: ''};

/** The English of the name that is in the field by now. A new one has none yet; whoever goes back to one finds its own. */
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

/** The English to send. Left empty, it follows the platform's translation. */
export function getTypedEnglish(form: NamedForm): string {
  const {englishName, autoEnglishName} = matchEnglishToName(form);
  return englishName.value === autoEnglishName ? '' : englishName.value;
}

/** The same with the platform's translation of that name. English that somebody has typed stays. */
export function fillEnglishName(form: NamedForm, translation: string) {
  const names = matchEnglishToName(form);
  const autoEnglishName = translation || names.autoEnglishName;
  return {...names, autoEnglishName, englishName: {value: getTypedEnglish(form) || autoEnglishName}};
}
