import type {ScreenReader} from './types';

export const said: string[] = [];

export const screenReader: ScreenReader = {say: text => void said.push(text)};
