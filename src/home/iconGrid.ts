import {Dimensions} from 'react-native';

/** So many icons with a word below fill a row: four on a phone, six on a tablet. */
export const columns = Dimensions.get('window').width >= 768 ? 6 : 4;

export const cellWidth = columns === 6 ? '16.5%' : '25%';
