// Browsers run `begin.web.ts` instead.
import './entry';
