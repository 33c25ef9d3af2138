/** Something that goes wrong on request. */
export interface Fault {
  /** A REST path ("orders/12/editable"); a closing "*" stands for anything. */
  path?: string;
  /** The name of a GraphQL operation. */
  operation?: string;
  /** Only requests of this HTTP method. */
  method?: string;
  /** Milliseconds until the answer; alone, the answer is the ordinary one. */
  delay?: number;
  /** The answer waits for this. */
  until?: Promise<unknown>;
  /** Close the connection without an answer. */
  drop?: boolean;
  /** Do what is asked, but close the connection without the answer. */
  lose?: boolean;
  /** Do it twice, as where the network sends a request again by itself. The answer is the second one's. */
  repeat?: boolean;
  /** An HTTP error status. */
  status?: number;
  /** The text that goes with the status; alone, GraphQL answers 200 with this server error ("403 text"). */
  message?: string;
  /** How often; once unless said otherwise. */
  times?: number;
}

export class Faults {
  private list: (Fault & {times: number})[] = [];

  /** Returns what ends the fault early. */
  add(fault: Fault) {
    const entry = {...fault, times: fault.times ?? 1};
    this.list.push(entry);
    return () => {
      this.list = this.list.filter(other => other !== entry);
    };
  }

  /** The fault that hits this request, if any; it counts as used. */
  take(path: string, operation: string, method: string): Fault | undefined {
    const fault = this.list.find(
      entry =>
        (entry.method === undefined || entry.method === method) &&
        (entry.operation === undefined || entry.operation === operation) &&
        (entry.path === undefined || fits(entry.path, path)),
    );
    if (fault && --fault.times <= 0) {
      this.list = this.list.filter(other => other !== fault);
    }
    return fault;
  }

  all(): readonly Fault[] {
    return this.list;
  }

  clear() {
    this.list = [];
  }
}

const fits = (pattern: string, path: string) =>
  pattern.endsWith('*') ? path.startsWith(pattern.slice(0, -1)) : path === pattern;
