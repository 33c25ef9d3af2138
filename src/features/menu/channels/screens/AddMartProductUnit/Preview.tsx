/*
 * Combines two states: the name and the photo come from the item editor, and the pack size from
 * the form that is being filled in. It therefore follows each key that is typed, before anything
 * is saved.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {MenuPhoto} from '@/shared/menu/MenuPhoto';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';
import {describeUnit} from '../../../editor/describeUnit';
import type {AddMartUnitPage} from '../../state/addMartUnitPage';
import {toPackSize} from './unitForm';

/** Shows the item as customers see it. */
export function Preview({form, hasSeveral}: {form: AddMartUnitPage; hasSeveral: boolean}) {
  const {primaryName, photo} = useAppSelector(({ui}) => ui.editMenuPage);
  // A size of 0 or a missing unit shows a hint instead of an example. An empty count is shown as
  // 1, so a size can be previewed before the count is typed. With "12", "1.5" and litres, the text
  // is "12 x 1.5 ลิตร".
  const {unitCount, unitSize} = toPackSize(form, hasSeveral);
  const unit = form.unit.value;
  return (
    <>
      <AppText fontWeight="Bold" fontSize="S16">
        {t('menu.addProductUnit.preview')}
      </AppText>
      <View style={styles.box}>
        <View style={styles.texts}>
          <AppText fontWeight="Bold">{primaryName.value}</AppText>
          <AppText color={Gray[500]} testID="addMartProductUnit_example">
            {unit && unitSize
              ? describeUnit({...unit, unitCount: Math.max(unitCount, 1), unitSize})
              : t('menu.addProductUnit.specSizeOfItem')}
          </AppText>
        </View>
        <MenuPhoto url={photo.url} size={92} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    gap: Space.S16,
    padding: Space.S16,
    borderWidth: 1,
    borderColor: Orange[600],
    borderRadius: Radius.R8,
    backgroundColor: Orange[10],
  },
  texts: {flex: 1},
});
