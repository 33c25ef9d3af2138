import {memo, type PropsWithChildren} from 'react';

/** Unused. Draws its children if `isVisible`. */
export const NullWrapper = memo(({isVisible, children}: PropsWithChildren<{isVisible: boolean}>) =>
  isVisible ? children : null,
);
