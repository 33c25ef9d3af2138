import type {Business} from '@/store/business';

/** `primary` is in the shop's own language. */
export type Names = {primary: string; thai: string; english: string};
type PhotoId = string | number;

export type BasicForm = {
  name: Names;
  branch: Names;
  mainCategoryId?: number;
  subCategoryIds: number[];
  /** The shop's photo on Kelvra. This form doesn't change it. */
  defaultPhotoId?: PhotoId;
  /** The cover photo at the top of the shop's page. */
  highlightPictureId?: PhotoId;
  highlightPictureUrl: string;
  /** The shop's own photo in the customers' app. */
  squarePhotoId?: PhotoId;
  squarePhotoUrl?: string;
  averagePrice: string;
  ownerMessage: string;
  information: string;
};

type SentNames = {[Language in keyof Names]?: string | null} | null | undefined;

const toNames = (names: SentNames, translation?: string | null): Names => ({
  primary: names?.primary ?? '',
  thai: names?.thai ?? '',
  english: names?.english || translation || '',
});

/** Returns the form for a shop. With `isTranslated`, the platform's translation fills in missing English names. */
export function fillBasicForm({businessInformation: shop, squarePhoto}: Business, isTranslated: boolean): BasicForm {
  const mainCategoryId = shop.categories?.main?.id;
  const {highlightPicture} = shop;
  return {
    name: toNames(shop.name, isTranslated ? shop.nameAutoTranslate?.english : ''),
    branch: toNames(shop.branch, isTranslated ? shop.branchAutoTranslate?.english : ''),
    mainCategoryId,
    subCategoryIds: (shop.categories?.all ?? []).flatMap(category =>
      category?.id && category.id !== mainCategoryId ? [category.id] : [],
    ),
    defaultPhotoId: shop.gallery?.defaultPhoto?.id,
    highlightPictureId: highlightPicture?.id,
    highlightPictureUrl: highlightPicture?.largeUrl ?? '',
    squarePhotoId: squarePhoto?.id,
    squarePhotoUrl: squarePhoto?.smallUrl ?? undefined,
    averagePrice: shop.priceRange ?? '',
    ownerMessage: shop.ownerMessage ?? '',
    information: shop.information ?? '',
  };
}

const trimmed = ({primary, thai, english}: Names): Names => ({
  primary: primary.trim(),
  thai: thai.trim(),
  english: english.trim(),
});

const toPhotoInput = (id?: PhotoId) => (id ? {id: Number(id)} : undefined);

/** Returns the request for the server, which keeps the value of missing fields. */
export const toBasicInput = (id: number, form: BasicForm) => ({
  id,
  name: trimmed(form.name),
  branch: trimmed(form.branch),
  categories: {
    main: form.mainCategoryId ? {id: Number(form.mainCategoryId)} : undefined,
    all: form.subCategoryIds.map(category => ({id: category})),
  },
  gallery: {defaultPhoto: toPhotoInput(form.defaultPhotoId), manualDefault: true},
  priceRange: form.averagePrice,
  ownerMessage: form.ownerMessage,
  information: form.information,
  highlightPicture: toPhotoInput(form.highlightPictureId),
});
