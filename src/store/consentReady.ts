import {isQuestionOpen, isRouteOpen} from '@/base/navigate';

import {whenState} from './whenState';

const homes = ['selectedMode', 'chainRestaurant', 'homepage'];

/** Whether there is a home to go back to, which opens behind the questions that are due, and none of those is open. */
export const isConsentReady = () => homes.some(isRouteOpen) && !isQuestionOpen();

/** What comes from outside waits for it. The store hears of each change of the screens. */
export const consentReady = () => whenState(isConsentReady);
