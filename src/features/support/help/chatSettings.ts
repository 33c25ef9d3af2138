/*
 * Chooses each setting of the support chat on its own: the config in the store wins, and the build
 * fills in for null or undefined. An empty text counts as given.
 */
import {settings} from '@/base/settings';
import type {RootState} from '@/store/types';

/** Returns the addresses and ids of the support service. The build has defaults. */
export function selectChatSettings({config}: RootState) {
  const {support} = settings;
  // Undefined until the config is loaded; then all defaults apply.
  const omxConfig = config.value?.omxConfig;
  return {
    preChatUrl: omxConfig?.salesForcePreChatUrl ?? support.preChatUrl,
    postChatUrl: omxConfig?.salesForcePostChatUrl ?? support.postChatUrl,
    orgId: omxConfig?.salesForceOrgId ?? support.orgId,
    buttonId: omxConfig?.salesForceButtonId ?? support.buttonId,
    deploymentId: omxConfig?.salesForceDeploymentId ?? support.deploymentId,
    liveAgentPod: omxConfig?.salesForceLiveAgentPod ?? support.liveAgentPod,
  };
}
