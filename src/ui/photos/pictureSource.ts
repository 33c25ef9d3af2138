import type {ImageSourcePropType} from 'react-native';

/** The placeholder for a missing photo. */
const noPhoto: ImageSourcePropType = require('../../../assets/redesign/placeholder.webp');

export const pictureSource = (address?: string | null): ImageSourcePropType => (address ? {uri: address} : noPhoto);
