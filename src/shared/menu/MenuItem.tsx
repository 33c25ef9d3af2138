import {type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle} from 'react-native';

import {useManageRequiredOptionEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Badge} from '@/ui/Badge';
import {CustomSwitch} from '@/ui/CustomSwitch';
import {Gray, Green, Space} from '@/ui/tokens';

import {getAvailability} from './availability';
import {MenuPhoto} from './MenuPhoto';
import type {ListedMenuItem} from './menuRecords';
import {Prices} from './Prices';
import {useLacksPickup} from './pickup';

type Props<Item> = {
  data: Item;
  /** The item has no group, so customers can't order it. Hides status and switch. */
  uncategorize?: boolean;
  /** The item's status is being changed. */
  isFetching?: boolean;
  /** Called with the item when its switch is pressed. Without it, there is no switch. */
  onSwitchChange?: (item: Item) => void;
  onAddPhoto?: () => void;
  isAddingPhoto?: boolean;
  nameTestID?: string;
  style?: StyleProp<ViewStyle>;
};

/** A menu item with its photo, prices and status, and a switch to take it off sale. */
export function MenuItem<Item extends ListedMenuItem>({
  data,
  uncategorize = false,
  isFetching = false,
  onSwitchChange,
  onAddPhoto,
  isAddingPhoto,
  nameTestID,
  style,
}: Props<Item>) {
  const checksRequiredOptions = useManageRequiredOptionEnabled();
  const lacksPickup = useLacksPickup();
  const {fontScale} = useWindowDimensions();
  const {isOn, text, color} = getAvailability(data, {checksRequiredOptions, lacksPickup});
  return (
    <View style={[styles.row, style]} testID={data.id}>
      <MenuPhoto
        url={data.photo?.smallUrl}
        size={65}
        asksForPhoto
        onPress={onAddPhoto}
        isUploading={isAddingPhoto}
        testID={`menuItem_photo${data.id}`}
      />
      <View style={styles.texts}>
        <View style={styles.title}>
          <AppText
            fontWeight="Medium"
            fontSize="S16"
            color={isOn ? Gray[850] : Gray[400]}
            // One line would cut off enlarged names after a few letters.
            numberOfLines={fontScale > 1 ? undefined : 1}
            style={styles.name}
            testID={nameTestID}
          >
            {data.name.primary}
          </AppText>
          {data.new && <Badge text={t('menu.new')} backgroundColor={Green[600]} textColor={Gray.white} />}
        </View>
        <Prices data={data} />
        <AppText fontSize="S12" color={Gray[500]} numberOfLines={2}>
          {data.description?.primary}
        </AppText>
      </View>
      {!uncategorize && (
        <View style={styles.status}>
          <AppText fontSize="S12" color={color} textAlign="right">
            {text}
          </AppText>
          {onSwitchChange && (
            <CustomSwitch
              accessibilityLabel={data.name.primary}
              isBusy={isFetching}
              onValueChange={() => onSwitchChange(data)}
              value={isOn}
              testID={`menuItem_switch${data.id}`}
            />
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: Space.S12, padding: Space.S16, backgroundColor: Gray.white},
  texts: {flex: 1},
  title: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  name: {flexShrink: 1},
  status: {alignItems: 'flex-end', justifyContent: 'space-between', maxWidth: 96},
});
