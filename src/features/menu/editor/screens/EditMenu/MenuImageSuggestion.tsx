/*
 * Renders the suggested photos from the `previewData` in the store; the search itself is started
 * elsewhere, when the main name is typed. A press either chooses a photo through the callback of
 * the parent or opens the full list, which gets the same callback. Without data nothing is
 * rendered.
 */
import {ActivityIndicator, Image, StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {CheckCircle} from '@/ui/CheckCircle';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';
import type {ChooseDefaultPhoto} from '../../state/defaultMenuMartPhoto';

type Props = {menuName: string; onSelectDefaultPhoto: ChooseDefaultPhoto};

/** Photos of the platform that fit the name. If there are more, the last one opens the full list. */
export function MenuImageSuggestion({menuName, onSelectDefaultPhoto}: Props) {
  const {data, nextPage} = useAppSelector(({defaultMenuMartPhoto}) => defaultMenuMartPhoto.previewData);
  const isFetching = useAppSelector(({defaultMenuMartPhoto}) => defaultMenuMartPhoto.isFetching);
  if (isFetching) {
    // One spinner stands in for each photo already in the store, at the size of a photo. If the
    // store holds none, nothing shows during the search.
    return data.map(({id}) => <ActivityIndicator key={id} color={Orange[600]} style={styles.photo} />);
  }
  // Passing the callback on means that a choice in the full list also drops a running upload, just
  // like a choice in the strip.
  const openAll = () =>
    navigate('imageMenuList', {title: t('menu.selectImage', {name: menuName}), onSelectDefaultPhoto});
  return data.map((photo, index) => {
    // `largeUrl` can be null, but the callback and the image source work with undefined.
    const url = photo.largeUrl ?? undefined;
    // With five photos and a next page, indexes 0 to 3 can be chosen and index 4 opens the list.
    // Without a next page, all five can be chosen.
    const opensAll = Boolean(nextPage) && index === data.length - 1;
    if (opensAll) return <MorePhotos key={photo.id} url={url} onPress={openAll} />;
    return <SuggestedPhoto key={photo.id} id={photo.id} url={url} onPress={() => onSelectDefaultPhoto(url, photo)} />;
  });
}

type PhotoProps = {url: string | undefined; onPress: () => void};

/**
 * The photo is only a background here: pressing it opens the list and doesn't choose it.
 */
const MorePhotos = ({url, onPress}: PhotoProps) => (
  <TouchableOpacity onPress={onPress} testID="editMenu_morePhotos">
    <Image source={{uri: url}} style={styles.photo} />
    <View style={styles.layer}>
      <AppText color={Gray.white}>{t('menu.morePhoto')}</AppText>
      <Icon name="RightArrow" width={16} height={16} color={Gray.white} />
    </View>
  </TouchableOpacity>
);

const SuggestedPhoto = ({id, url, onPress}: PhotoProps & {id: string}) => (
  <TouchableOpacity
    // This text says "Choose".
    accessibilityLabel={t('menu.selected')}
    onPress={onPress}
    testID={`editMenu_photo_${id}`}
  >
    <Image source={{uri: url}} style={styles.photo} />
    <View style={styles.circle}>
      <CheckCircle size={24} />
    </View>
  </TouchableOpacity>
);

/**
 * `layer` covers the whole photo and repeats its radius, so that the dark tint follows the rounded
 * corners and the white text stays readable.
 */
const styles = StyleSheet.create({
  photo: {width: 150, height: 150, borderRadius: Radius.R8, backgroundColor: Gray[50]},
  layer: {
    ...StyleSheet.absoluteFill,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.S4,
    borderRadius: Radius.R8,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  circle: {position: 'absolute', top: Space.S8, right: Space.S8},
});
