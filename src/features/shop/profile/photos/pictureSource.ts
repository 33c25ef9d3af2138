import type {ImageSourcePropType} from 'react-native';

/** What stands where the shop has no photo yet. */
const noPhoto: ImageSourcePropType = require('../../../../../assets/redesign/placeholder.webp');

export const pictureSource = (address?: string | null): ImageSourcePropType => (address ? {uri: address} : noPhoto);
