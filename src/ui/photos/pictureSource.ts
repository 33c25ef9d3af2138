import type {ImageSourcePropType} from 'react-native';

/** What stands where there is no photo yet. */
const noPhoto: ImageSourcePropType = require('../../../assets/redesign/placeholder.webp');

export const pictureSource = (address?: string | null): ImageSourcePropType => (address ? {uri: address} : noPhoto);
