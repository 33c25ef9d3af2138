import {Dimensions} from 'react-native';

/** Icons in a row: four on phones, six on tablets. */
export const columns = Dimensions.get('window').width >= 768 ? 6 : 4;

export const cellWidth = columns === 6 ? '16.5%' : '25%';
