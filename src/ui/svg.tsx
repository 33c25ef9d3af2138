// Only for phones. Browsers draw SVG themselves, see svg.web.tsx.
export {Circle, G, Path, Rect, Svg} from 'react-native-svg';
