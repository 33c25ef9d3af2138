/*
 * Draws one section of the settings page from plain data. A section passes its title and an array
 * of `Setting`; each entry that isn't hidden becomes a pressable row, in the order of the array.
 * The rows hold no state: badges, dots and warnings follow the data that the caller computes in
 * each render. A separator closes each section, and the page reuses it below the logout button.
 */
import type {ReactElement, ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import type {IconName} from '@/ui/icons/drawings';
import {RedDot} from '@/ui/RedDot';
import {RightArrow} from '@/ui/RightArrow';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Red, Space} from '@/ui/tokens';

/**
 * The name is also the React key of the row, so it must be unique within its list. Renaming one
 * changes the test id `settings_<name>` that the tests press.
 */
export type Setting = {
  /** Part of the row's test id. */
  name: string;
  /**
   * A name is drawn as a gray icon of 24 by 24. An element is drawn as it is, so it must bring its
   * own size and color.
   */
  icon: IconName | ReactElement;
  text: string;
  onPress: () => void;
  /**
   * Leaves the row out altogether. Undefined counts as shown.
   */
  hidden?: boolean;
  /** Shows a warning icon: something in this setting needs attention. */
  alert?: boolean;
  /**
   * Shows the "new" badge behind the text.
   */
  isNew?: boolean;
  /**
   * Shows a red dot at the text, independent of `isNew`.
   */
  showReddot?: boolean;
};

type Props = {title: string; settings: Setting[]; children?: ReactNode};

/** A titled group of rows that open settings. The children are above the rows. */
export const SettingList = ({title, settings, children}: Props) => (
  <View>
    <View style={styles.section}>
      <AppText role="heading" fontSize="S18" fontWeight="Bold" style={styles.title}>
        {title}
      </AppText>
      {children}
      {settings.map(setting => !setting.hidden && <SettingRow key={setting.name} {...setting} />)}
    </View>
    <Separator />
  </View>
);

/**
 * The label takes the free width, which pushes the warning icon and the arrow to the right edge.
 */
const SettingRow = ({name, icon, text, onPress, alert, isNew, showReddot}: Setting) => (
  <TouchableOpacity onPress={onPress} style={styles.row} testID={`settings_${name}`}>
    <View style={styles.icon}>
      {typeof icon === 'string' ? <Icon name={icon} width={24} height={24} color={Gray[500]} /> : icon}
    </View>
    <View style={styles.label}>
      <View style={styles.text}>
        <AppText fontSize="S16" color={Gray[850]}>
          {text}
        </AppText>
        {showReddot && <RedDot style={styles.dot} />}
      </View>
      {isNew && (
        <View style={styles.badge}>
          <AppText fontSize="S12" fontWeight="Bold" color={Gray.white}>
            {t('common.new')}
          </AppText>
        </View>
      )}
    </View>
    {alert && <Icon name="WarningCircleFilled" width={18} height={18} color={Red[600]} />}
    <RightArrow color={Gray[850]} />
  </TouchableOpacity>
);

export const Separator = () => <View style={styles.separator} />;

/**
 * `flexShrink` on the text lets a long one wrap instead of pushing the badge out of the row. The
 * negative `right` places the dot beyond the end of the text.
 */
const styles = StyleSheet.create({
  section: {backgroundColor: Gray.white},
  title: {paddingTop: Space.S16, paddingBottom: Space.S8, paddingHorizontal: Space.S16},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    minHeight: 50,
    paddingHorizontal: Space.S16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Gray[100],
  },
  icon: {alignItems: 'center', width: 24},
  label: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  text: {flexShrink: 1},
  dot: {top: 0, right: -Space.S12},
  badge: {paddingHorizontal: Space.S6, borderRadius: Radius.R4, backgroundColor: Orange[600]},
  separator: {
    height: 8,
    borderTopWidth: 0.5,
    borderBottomWidth: 0.5,
    borderColor: Gray[100],
    backgroundColor: Gray[25],
  },
});
