import {memo, type PropsWithChildren} from 'react';

/** Unused. Draws its children only while they are visible. */
export const NullWrapper = memo(({isVisible, children}: PropsWithChildren<{isVisible: boolean}>) =>
  isVisible ? children : null,
);
