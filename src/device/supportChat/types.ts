// The two chats of the support desk's service are closed modules, linked into the deployment's own builds only. These
// are the calls that the app makes.

type Done = Promise<unknown>;

/** The newer one, which keeps conversations. */
export type MessagingChat = {
  createPreChatData: (data: Record<string, string>) => Done;
  configureChat: (conversation: Conversation) => Done;
  startChat: () => Done;
  /** Lets the service push its messages to this device. */
  registerToken: (token: string) => Done;
};
export type Conversation = {url: string; organizationId: string; developerName: string; conversationId: string};

/** The older one: a window over the app, for as long as an agent is there. */
export type LiveAgentChat = {
  /** Once for each field, before the chat opens. */
  setPreChatData: (field: PreChatField) => Done;
  configure: (desk: SupportDesk) => Done;
  open: () => Done;
  minimize: () => Done;
};
export type PreChatField = {
  agentLabel: string;
  key: string;
  value: string;
  isVisibleToAgent: boolean;
  transcriptFields: string[];
};
export type SupportDesk = {orgId: string; buttonId: string; deploymentId: string; liveAgentPod: string};

/** What the modules tell, by the names of their events. */
export type ChatEvents = {
  onChatStarted: unknown;
  onChatStopped: unknown;
  onCoreError: unknown;
  onConversationError: unknown;
  /** The live agent's chat is over: "EndReasonUser", "EndReasonAgent", "EndReasonNoAgentsAvailable" … */
  ChatSessionEnd: {reason?: string};
};

/** Ask for a chat at each use: it is undefined on a device without its module. */
export type SupportChats = {
  readonly messaging: MessagingChat | undefined;
  readonly liveAgent: LiveAgentChat | undefined;
  /** Returns what ends it. */
  listen: <Name extends keyof ChatEvents>(event: Name, listener: (event: ChatEvents[Name]) => void) => () => void;
};
