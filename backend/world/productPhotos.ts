import {cards} from './menuCards';
import {picture, pictureOf} from './picture';

/** Number of photos for each product: so many that a search has more than one page of results. */
const VIEWS = 25;

/** The platform's photos of packaged goods, for grocery shops. */
export const productPhotos = cards.mart
  .flatMap(([, , goods]) => goods)
  .flatMap(([thai, english, , sign], product) =>
    Array.from({length: VIEWS}, (_, view) => ({
      // For searches.
      product: `${thai} ${english}`.toLowerCase(),
      ...pictureOf(`photo-${product}-${view}`, picture(sign)),
    })),
  );
