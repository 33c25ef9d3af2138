import {type ReactNode, memo as reactMemo} from 'react';
import {shallowEqual} from 'react-redux';

import {useTranslationUpdates} from '@/i18n/i18n';

/**
 * React's `memo`, but also redraws when the language changes. `shallowEqual` is React's default, but has to be passed:
 * without this argument, a fault of React lets effect events inside keep the first props.
 */
export const memo = <Props extends object>(draw: (props: Props) => ReactNode) =>
  reactMemo((props: Props) => {
    useTranslationUpdates();
    return draw(props);
  }, shallowEqual);
