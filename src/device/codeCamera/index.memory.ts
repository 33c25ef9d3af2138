import {createElement} from 'react';
import {View} from 'react-native';

import type {CodeCameraView} from './types';

/** Tests call its `onRead`, as the camera would. */
export const CodeCamera: CodeCameraView = props => createElement(View, props);
