import {createElement} from 'react';
import {View} from 'react-native';

import type {WebPageView} from './types';

/** Call its handlers as the page would. */
export const WebPage: WebPageView = props => createElement(View, props);
