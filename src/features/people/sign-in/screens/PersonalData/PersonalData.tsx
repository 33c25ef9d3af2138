import {navigate, openRoute} from '@/base/navigate';
import {parseUrlWithNumbersBooleans} from '@/base/url';
import {isThaiLocale} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {HtmlDocument} from '@/ui/HtmlDocument';

import {FormPage} from '../../components/FormPage';

const OWN_LINK = 'dpq://';

function openLink(link: string) {
  if (!link.startsWith(OWN_LINK)) {
    navigate('webview', {url: link});
    return;
  }
  const {url, query} = parseUrlWithNumbersBooleans(decodeLink(link));
  openRoute(url.replace(/\/+$/, '').slice(OWN_LINK.length), query);
}

function decodeLink(link: string) {
  try {
    return decodeURIComponent(link);
  } catch {
    return link;
  }
}

/** What we use for direct marketing, in the words of the platform's lawyers. */
export default function PersonalData() {
  const config = useAppSelector(state => state.config.value?.omxConfig);
  const uri = (isThaiLocale() ? config?.personalDataUrlTh : config?.personalDataUrlEn) ?? '';
  return (
    <FormPage>
      <HtmlDocument onOpenLink={openLink} source={{uri}} />
    </FormPage>
  );
}
