import {useMemo} from 'react';
import type {Screen} from '@/base/screen';
import {isPlatformPage} from '@/config/platformPages';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {isFlowDone} from '@/shared/web-page/messages';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {usePageAccess} from '@/shared/web-page/usePageAccess';
import {getStore} from '@/store/current';
import {AppPermission, permissionMessage} from '@/ui/appPermission';
import {askForSettings} from '@/ui/photos/cameraAccess';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {useLeaveUnasked} from '@/ui/useLeaveUnasked';

/** The page signs itself in by the session's token. A link can name any address: others don't get it. */
function contractPage(url: unknown): string {
  if (typeof url !== 'string') return '';
  const state = getStore().getState();
  const isAllowed = isPlatformPage(url, state.config.value?.omxConfig.omxWebviewDomains);
  return isAllowed ? `${url}#rtoken=${selectAccessToken(state) ?? ''}` : url;
}

/** Where a contract that was turned down is handed in again. */
const ResubmitContract: Screen<{url?: unknown} | undefined> = ({route: {params}}) => {
  // Worked out once: with a newer token the page would begin anew, under the user's hands.
  const url = useMemo(() => contractPage(params?.url), [params?.url]);
  useLeaveUnasked(Boolean(url));
  const leave = useLeaveScreen();
  usePageAccess(url && AppPermission.Camera, asked => askForSettings(permissionMessage(asked)));
  return <OMXWebview onMessage={message => isFlowDone(message) && leave()} url={url} />;
};

export default ResubmitContract;
