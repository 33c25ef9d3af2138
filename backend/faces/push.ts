import {randomUUID} from 'node:crypto';
import type {WebSocket} from 'ws';
import type {Context, GraphqlAnswers} from '../answers/types';

export interface PushMessage {
  /** Id of the push message. The id of an order event is in `data`. */
  messageId: string;
  sentTime: number;
  notification?: {title: string; body: string};
  data: Record<string, string>;
}

const MOST_HELD = 100;

/**
 * Stands in for the push service. A device requests a token, opens a web socket at "push?token=…", and gets its
 * messages there as JSON texts. The mutation `enrollDevice` tells the backend which user the device belongs to.
 */
export class Push {
  private readonly sockets = new Map<string, Set<WebSocket>>();
  private readonly owners = new Map<string, number>();
  /** Messages for offline devices, by token. A device gets them when it reconnects. */
  private readonly held = new Map<string, string[]>();

  routes = {
    'POST push/register': () => ({token: randomUUID()}),
  };

  answers: GraphqlAnswers = {
    Mutation: {
      enrollDevice: (_: unknown, {in: device}: {in: {token: string}}, {user}: Context) => {
        this.owners.set(device.token, user.id);
        return {id: device.token || 'no-push'};
      },
    },
  };

  connect(token: string, socket: WebSocket) {
    const sockets = this.sockets.get(token) ?? new Set();
    this.sockets.set(token, sockets.add(socket));
    for (const text of this.held.get(token) ?? []) {
      socket.send(text);
    }
    this.held.delete(token);
    socket.on('close', () => sockets.delete(socket));
  }

  forget(token: string) {
    this.owners.delete(token);
    this.held.delete(token);
  }

  /** Without `userIds`, all devices get the message. */
  send(userIds: number[] | undefined, message: Pick<PushMessage, 'notification' | 'data'>) {
    const text = JSON.stringify({...message, messageId: randomUUID(), sentTime: Date.now()} satisfies PushMessage);
    for (const [token, sockets] of this.sockets) {
      const owner = this.owners.get(token);
      if (!userIds || (owner !== undefined && userIds.includes(owner))) {
        for (const socket of sockets) {
          socket.send(text);
        }
        if (!sockets.size) {
          this.held.set(token, [...(this.held.get(token) ?? []), text].slice(-MOST_HELD));
        }
      }
    }
  }
}
