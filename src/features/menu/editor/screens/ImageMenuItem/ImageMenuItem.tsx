/*
 * Previews a single photo and, if it was opened with a callback, puts a choose button in the
 * header. The photo and the callback arrive as route params from the photo list. Pressing the
 * button hands the photo to the callback first and then returns to the editor, so the editor's
 * form is informed before it is in view again.
 */
import {CommonActions} from '@react-navigation/native';
import {useLayoutEffect} from 'react';
import {Image, StyleSheet} from 'react-native';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Gray, Orange} from '@/ui/tokens';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import type {ChooseDefaultPhoto, DefaultPhoto} from '../../state/defaultMenuMartPhoto';

type Params = {title?: string; data?: DefaultPhoto; onSelectDefaultPhoto?: ChooseDefaultPhoto};

const chooseButton = (choose: () => void) => () => (
  <AppButton
    mode="text"
    onPress={choose}
    text={t('menu.selected')}
    textStyle={styles.choose}
    testID="imageMenuItem_choose"
  />
);

/** Shows a photo of the platform on the whole screen, with a button to use it for the item. */
const ImageMenuItem: Screen<Params> = ({navigation, route}) => {
  const {data: photo, onSelectDefaultPhoto} = route.params;
  // A photo may lack a large picture. Null becomes undefined because the callback's type accepts
  // only a string or undefined.
  const url = photo?.largeUrl ?? undefined;
  useLeaveUnless(photo !== undefined);

  // Without a callback the header gets no button, so the photo can only be looked at.
  useLayoutEffect(() => {
    if (!photo || !onSelectDefaultPhoto) return;
    const choose = () => {
      onSelectDefaultPhoto(url, photo);
      // With `merge`, the editor keeps its route params.
      navigation.dispatch(CommonActions.navigate('editMenu', undefined, {pop: true, merge: true}));
    };
    navigation.setOptions({headerRight: chooseButton(choose)});
  }, [navigation, photo, url, onSelectDefaultPhoto]);

  return (
    <CustomSafeAreaView style={styles.page} testID="imageMenuItem_page">
      {url && <Image resizeMode="contain" source={{uri: url}} style={styles.photo} />}
    </CustomSafeAreaView>
  );
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray[850]},
  photo: {flex: 1},
  choose: {color: Orange[600]},
});

export default ImageMenuItem;
