/*
 * Keeps a list of steps whose first entry decides which hole and tooltip are drawn. A press on the
 * overlay drops that entry, or goes back if it is the last one. The two step components take no
 * props: they read the positions of header and tab bar from the store's `tutorial` state and
 * compute their own layout. As each step appears, its own storage key is set.
 */
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {fireAndForget} from '@/base/fireAndForget';
import {goBack} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {ToolTip} from '@/ui/ToolTip';
import {Gray, Space} from '@/ui/tokens';

import {branchTutorialSteps} from '../../tutorials/branchTutorial';
import {BRANCH_HOLE_SIZE, SETTINGS_HOLE_SIZE, TutorialChangeBranch, TutorialSettings} from '../../tutorials/masks';
import {Overlay} from '../../tutorials/Overlay';
import {useOverlaySize} from '../../tutorials/useOverlaySize';

/** Shows on the home where to change the branch, then where the settings are. Meanwhile the home pauses its popups. */
export default function TutorialManageBranch() {
  const dispatch = useAppDispatch();
  const {width, height} = useOverlaySize();
  // Read once, on mount. The keys that the effect below writes can't shorten the list while the
  // tutorial is showing.
  const [steps, setSteps] = useState(() => branchTutorialSteps(getStore().getState()));
  // Whatever isn't `changeBranch` counts as the settings step, even an empty list.
  const isBranchStep = steps[0] === 'changeBranch';

  useEffect(() => {
    // True means "seen".
    const key = isBranchStep ? 'visibleTutorialChangeBranch' : 'visibleTutorialSetting';
    fireAndForget(dispatch(actionsStorage.set(key, true)));
  }, [dispatch, isBranchStep]);

  // With two steps, the first press leaves one, `isBranchStep` turns false and the effect runs
  // again for the second key. The next press finds one step and goes back.
  const showNextStep = () => {
    if (steps.length > 1) setSteps(steps.slice(1));
    else goBack();
  };
  return (
    <Overlay onPress={showNextStep}>
      {isBranchStep ? <BranchStep /> : <SettingStep />}
      <View style={[styles.next, {top: height / 2, left: (width * 2) / 5}]}>
        <AppText color={Gray.white}>{t('revamp.tutorial.next')}</AppText>
        <Icon name="RightArrow" width={18} height={18} color={Gray.white} />
      </View>
    </Overlay>
  );
}

function BranchStep() {
  const {width, height} = useOverlaySize();
  const insets = useSafeAreaInsets();
  const logoY = useAppSelector(({tutorial}) => tutorial.headerPosition?.y) ?? 0;
  // The hole has the same margin above the logo as beside it.
  const margin = 7;
  // `logoY` counts from below the safe area, so the inset is added: an inset of 47 and a `logoY`
  // of 12 give 47 + 12 - 7 = 52.
  const top = insets.top + logoY - margin;
  return (
    <>
      <TutorialChangeBranch width={width} height={height} top={top} />
      <ToolTip
        visible
        title={t('revamp.tutorial.manageBranch')}
        triangleAlign="flex-start"
        containerStyles={{left: Space.S12, top: top + BRANCH_HOLE_SIZE + 2, maxWidth: width - Space.S24}}
      />
    </>
  );
}

function SettingStep() {
  const {width, height} = useOverlaySize();
  const tabBarY = useAppSelector(({tutorial}) => tutorial.tabBarPosition?.y) ?? 0;
  const tab = useAppSelector(({tutorial}) => tutorial.settingsPosition);
  // The centre of the tab: an `x` of 300 and a width of 80 give 340. With no position in the
  // store, it is guessed at nine tenths of the width.
  const middle = tab ? tab.x + tab.width / 2 : width * 0.9;
  const left = middle - SETTINGS_HOLE_SIZE / 2;
  // The tooltip's right edge lies S16 beyond the tab's centre. Since `maxWidth` is `middle`, its
  // left edge stays at least S16 from the left side of the screen.
  return (
    <>
      <TutorialSettings width={width} height={height} positionX={left} positionY={tabBarY - Space.S8} />
      <ToolTip
        visible
        title={t('revamp.tutorial.setting')}
        triangle="bottom"
        triangleAlign="flex-end"
        containerStyles={{
          right: width - middle - Space.S16,
          bottom: (tab?.height ?? 0) + Space.S24,
          maxWidth: middle,
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  next: {position: 'absolute', flexDirection: 'row', alignItems: 'center', gap: Space.S4},
});
