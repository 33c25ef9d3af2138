import {openTextLink} from '@/base/deepLinks';
import {isThaiLocale} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {HtmlDocument} from '@/ui/HtmlDocument';

import {FormPage} from '../../components/FormPage';

/** The legal text about the personal data that is used for direct marketing. */
export default function PersonalData() {
  const config = useAppSelector(state => state.config.value?.omxConfig);
  const uri = (isThaiLocale() ? config?.personalDataUrlTh : config?.personalDataUrlEn) ?? '';
  return (
    <FormPage>
      <HtmlDocument onOpenLink={openTextLink} source={{uri}} />
    </FormPage>
  );
}
