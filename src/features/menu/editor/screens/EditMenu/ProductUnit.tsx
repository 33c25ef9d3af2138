/*
 * Shows the unit of a mart item as a button that leads to the screen for changing it. A press
 * first loads the unit information of the restaurant, with a spinner meanwhile, and then
 * navigates. Nothing is rendered outside marts or in app versions that the remote config doesn't
 * allow.
 */
import {failIfPageChanges} from '@/base/failIfPageChanges';
import {navigate} from '@/base/navigate';
import {useOneAtATime} from '@/base/useOneAtATime';
import {isVersionAllowed} from '@/base/version';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {useAppDispatch} from '@/store/hooks';
import {useIsMart} from '@/store/mart';
import {Icon} from '@/ui/Icon';
import {InputButton} from '@/ui/InputButton';
import {Spinner} from '@/ui/Spinner';
import {Gray} from '@/ui/tokens';
import {describeUnit} from '../../describeUnit';
import {useItemFormFields} from '../../useItemForm';
import {Section} from './Section';

/** The size of a grocery item, such as 6 x 1.5 litres. */
export function ProductUnit({restaurantId}: {restaurantId: number}) {
  const dispatch = useAppDispatch();
  const isFeatureOn = isVersionAllowed(String(useRemoteConfigValue('martUnitAllowVersion')));
  const isMart = useIsMart();
  const {unit} = useItemFormFields('unit');
  const [openUnits, isLoading] = useOneAtATime(async () => {
    // Awaited before navigating, so the unit screen opens only once the information has been
    // loaded. If this rejects, the editor stays where it is.
    await failIfPageChanges(() => dispatch(actionsMenu.getMenuUnitInfo(restaurantId)));
    navigate('addMartProductUnit');
  });
  // This return has to stay below the hooks, since React needs them to run in the same order on
  // every render.
  if (!isMart || !isFeatureOn) return null;
  return (
    <Section title={t('menu.menu_unit')} errorMessage={unit.errorMessage}>
      <Spinner visible={isLoading} />
      <InputButton
        icon={<Icon name="RightArrow" width={16} height={16} color={Gray[500]} />}
        onPress={openUnits}
        placeholder={t('menu.menu_unit')}
        value={unit.value && describeUnit(unit.value)}
        testID="editMenu_unit"
      />
    </Section>
  );
}
