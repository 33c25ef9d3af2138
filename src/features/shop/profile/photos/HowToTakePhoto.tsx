/*
 * Puts the three photo tips above a line of text that opens a page with more tips outside the app.
 * The address of that page comes from the loaded configuration.
 */
import {type StyleProp, View, type ViewStyle} from 'react-native';

import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {openOutside} from '@/ui/alertIfDeviceFails';
import {Gray, Orange} from '@/ui/tokens';

import {PhotoTips, type TipPictures} from './PhotoTips';

/**
 * The bundler resolves `require` for images at build time, so each path must be a literal string.
 */
const pictures: TipPictures = {
  focus: require('../../../../../assets/goodFocus.webp'),
  clutter: require('../../../../../assets/goodMinimize.webp'),
  light: require('../../../../../assets/goodLighting.webp'),
};

/** Tips for the shop's photos, with a link to more tips. */
export function HowToTakePhoto({style}: {style?: StyleProp<ViewStyle>}) {
  // Undefined as long as the configuration has no value. The link is shown even then.
  const foodImageUrl = useAppSelector(({config}) => config.value?.omxConfig.foodImageUrl);
  return (
    <View style={style}>
      <PhotoTips pictures={pictures} />
      <AppText role="link" color={Gray[550]} onPress={() => openOutside(foodImageUrl ?? '')}>
        {`${t('my_restaurant.coverPhotoGrading.howTo.seeMore')} `}
        <AppText color={Orange[600]} style={{textDecorationLine: 'underline'}}>
          {t('my_restaurant.coverPhotoGrading.howTo.tips')}
        </AppText>
      </AppText>
    </View>
  );
}
