import {isQuestionOpen, isRouteOpen} from '@/base/navigate';

import {whenState} from './whenState';

const homes = ['selectedMode', 'chainRestaurant', 'homepage'];

/**
 * Waits until there is a home to go back to, which opens behind the questions that are due, and none of those is open. What
 * opened over one would be a way around it. The store hears of each change of the screens.
 */
export const consentReady = () => whenState(() => homes.some(isRouteOpen) && !isQuestionOpen());
