import {createElement, useImperativeHandle} from 'react';
import {View} from 'react-native';

import type {CanShow, FailIfPageMissing, WebPageView} from './types';

export const canShow: CanShow = url => url.startsWith('http');

export const failIfPageMissing: FailIfPageMissing = async () => {};

/** The scripts and texts that were sent to pages. `url`: the address that they were meant for. */
export const given: {script?: string; text?: string; url: string}[] = [];
/** The addresses that the app loaded in an open page, and "back" for each step back. */
export const wentTo: string[] = [];

/** Tests call its handlers, as the page would. */
export const WebPage: WebPageView = ({ref, ...props}) => {
  useImperativeHandle(ref, () => ({
    run: (script, url) => void given.push({script, url}),
    post: (text, url) => void given.push({text, url}),
    load: url => void wentTo.push(url),
    goBack: () => void wentTo.push('back'),
  }));
  return createElement(View, props);
};
