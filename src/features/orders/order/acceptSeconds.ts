import type {RootState} from '@/store/types';

/** How long a new order waits for staff. */
export const selectAcceptSeconds = ({config}: RootState) => config.value?.omxConfig?.orderAcceptDurationSecond || 315;
