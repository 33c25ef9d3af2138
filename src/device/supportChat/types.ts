// Both chats of the support desk are closed native modules, which aren't part of this repository. The types below list
// only the calls that the app makes.

/** The newer chat, which keeps conversations. */
export type MessagingChat = {
  createPreChatData: (data: Record<string, string>) => Promise<unknown>;
  configureChat: (conversation: Conversation) => Promise<unknown>;
  startChat: () => Promise<unknown>;
  /** Lets the service send push messages to this device. */
  registerToken: (token: string) => Promise<unknown>;
};
export type Conversation = {url: string; organizationId: string; developerName: string; conversationId: string};

/** The older chat: a window over the app, which lasts as long as an agent is connected. */
export type LiveAgentChat = {
  /** Call this for each field before `open`. */
  setPreChatData: (field: PreChatField) => Promise<unknown>;
  configure: (desk: SupportDesk) => Promise<unknown>;
  open: () => Promise<unknown>;
  minimize: () => Promise<unknown>;
};
export type PreChatField = {
  agentLabel: string;
  key: string;
  value: string;
  isVisibleToAgent: boolean;
  transcriptFields: string[];
};
export type SupportDesk = {orgId: string; buttonId: string; deploymentId: string; liveAgentPod: string};

/** The events of both modules, by name. */
export type ChatEvents = {
  onChatStarted: unknown;
  onChatStopped: unknown;
  onCoreError: unknown;
  onConversationError: unknown;
  /** The older chat has ended. Reasons: "EndReasonUser", "EndReasonAgent", "EndReasonNoAgentsAvailable" and others. */
  ChatSessionEnd: {reason?: string};
};

/** Both chats. A chat is undefined in builds without its module. */
export type SupportChats = {
  readonly messaging: MessagingChat | undefined;
  readonly liveAgent: LiveAgentChat | undefined;
  listen: <Name extends keyof ChatEvents>(event: Name, listener: (event: ChatEvents[Name]) => void) => () => void;
};
