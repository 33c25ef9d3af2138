// Phones draw with this library. Browsers draw by themselves: see the other side.
export {Circle, G, Path, Rect, Svg} from 'react-native-svg';
