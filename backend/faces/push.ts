import {randomUUID} from 'node:crypto';
import type {WebSocket} from 'ws';
import type {Context, GraphqlAnswers} from '../answers/types';

export interface PushMessage {
  /** The push service's own id, not the order event's. */
  messageId: string;
  sentTime: number;
  notification?: {title: string; body: string};
  data: Record<string, string>;
}

const MOST_HELD = 100;

/**
 * The push-message service. A device asks for a token, keeps a web socket open at "push?token=…" and gets its messages
 * there as JSON texts. Which person it belongs to is known once the app has enrolled it.
 */
export class Push {
  private readonly sockets = new Map<string, Set<WebSocket>>();
  private readonly owners = new Map<string, number>();
  /** What came for devices that were offline. They get it when they are back. */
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

  /** To the enrolled devices of these people, or to every connected device. */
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
