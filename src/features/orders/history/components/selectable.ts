import type {TextStyle} from 'react-native';

/** For pressable views: lets browsers select the text inside, for example to copy an amount. Phones ignore this style. */
export const selectable: TextStyle = {userSelect: 'text'};
