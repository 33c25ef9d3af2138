import {type ReactNode, memo as reactMemo} from 'react';
import {shallowEqual} from 'react-redux';

import {useTranslationUpdates} from '@/i18n/i18n';

/**
 * React's own, for all that speaks or holds what speaks: it is drawn again in another language, too. Compares as React
 * does, but has to say so: without it `useEffectEvent` inside keeps the values of the first drawing.
 */
export const memo = <Props extends object>(draw: (props: Props) => ReactNode) =>
  reactMemo((props: Props) => {
    useTranslationUpdates();
    return draw(props);
  }, shallowEqual);
