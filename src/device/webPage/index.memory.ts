import {createElement, useImperativeHandle} from 'react';
import {View} from 'react-native';

import type {CanShow, LookFor, WebPageView} from './types';

export const canShow: CanShow = url => url.startsWith('http');

export const lookFor: LookFor = async () => {};

/** What pages were given, and for whose eyes it was. */
export const given: {script?: string; text?: string; url: string}[] = [];
/** The addresses that the app led a page to, "back" for a step back. */
export const wentTo: string[] = [];

/** Call its handlers as the page would. */
export const WebPage: WebPageView = ({ref, ...props}) => {
  useImperativeHandle(ref, () => ({
    run: (script, url) => void given.push({script, url}),
    post: (text, url) => void given.push({text, url}),
    load: url => void wentTo.push(url),
    goBack: () => void wentTo.push('back'),
  }));
  return createElement(View, props);
};
