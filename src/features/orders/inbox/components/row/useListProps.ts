/*
 * Reads the accept duration, test mode and chain flag through hooks and returns them in a new
 * object on each render.
 */
import {businessSelectors} from '@/store/businessSelectors';
import {useIsTestMode} from '@/store/currentReaders';
import {useAppSelector} from '@/store/hooks';

/**
 * In seconds. A configured 0 is kept.
 */
const DEFAULT_ACCEPT_DURATION = 315;

/** What the rows of a list have in common. */
export const useListProps = () => ({
  orderAcceptDurationInSecond: useAppSelector(
    ({config}) => config.value?.omxConfig?.orderAcceptDurationSecond ?? DEFAULT_ACCEPT_DURATION,
  ),
  testingMode: useIsTestMode(),
  isChain: useAppSelector(businessSelectors.isChain),
});
