/*
 * Draws the gear that opens the card's settings, and a tooltip that points it out. The two are
 * separate components because the tooltip can sit either under the gear or on the counter page,
 * depending on a flag that both places read. Each has its own permission wrapper, so the tooltip
 * stays hidden from staff without `CRM_SETTING` wherever it is placed.
 */
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';

import {navigate} from '@/base/navigate';
import {trackEvent} from '@/base/tracking';
import {useFixTooltipOverflowEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {useHint} from '@/shared/tutorials/Hint';
import {useAppSelector} from '@/store/hooks';
import {Icon} from '@/ui/Icon';
import {PermissionWrapper} from '@/ui/PermissionWrapper';
import {ToolTip} from '@/ui/ToolTip';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Space} from '@/ui/tokens';

/** The settings button in the header. Hidden while the card is switched off. */
export function RewardcardSetting() {
  // Before the setting has loaded, or if the shop has no card, this is false and the gear stays
  // hidden.
  const isOn = useAppSelector(({crm}) => crm.value.setting?.crmFeatured === true);
  const isTooltipOnPage = useFixTooltipOverflowEnabled();
  const open = () => {
    trackEvent('reward_setting');
    navigate('rewardSetting');
  };
  // The inner `View` keeps the gear and its tooltip together as one child of the wrapper.
  return (
    <PermissionWrapper scope="CRM_SETTING" visible={isOn}>
      <View>
        <TouchableOpacity
          accessibilityLabel={t('rewardCard.setting.title')}
          onPress={open}
          style={styles.gear}
          testID="rewardcardMain_setting"
        >
          <Icon name="Setting" />
        </TouchableOpacity>
        {!isTooltipOnPage && <SettingTooltip style={styles.underGear} />}
      </View>
    </PermissionWrapper>
  );
}

/** A tooltip for the settings button, shown once on each device. A flag moves it from the header to the page. */
export function SettingTooltip({style}: {style: StyleProp<ViewStyle>}) {
  const isShown = useHint('tooltip_reward_setting');
  // The caller's `style` comes last, so it wins over the shared one. The shared style sets no
  // `top`, and both callers supply it: 36 in the header, 0 on the page.
  return (
    <PermissionWrapper scope="CRM_SETTING">
      <ToolTip
        visible={isShown}
        description={t('rewardCard.setting.title')}
        triangleAlign="flex-end"
        containerStyles={[styles.tooltip, style]}
      />
    </PermissionWrapper>
  );
}

const styles = StyleSheet.create({
  gear: {alignItems: 'center', justifyContent: 'center', width: 44, height: 44, marginRight: Space.S6},
  tooltip: {right: Space.S12, alignSelf: 'auto', width: 180},
  underGear: {top: 36},
});
