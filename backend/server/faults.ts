/** A failure that hits the next matching requests. */
export interface Fault {
  /** A REST path: "orders/12/editable". A "*" at the end matches any rest. */
  path?: string;
  /** Name of a GraphQL operation. */
  operation?: string;
  /** Only requests of this HTTP method. */
  method?: string;
  /** Milliseconds to wait before the request is handled. */
  delay?: number;
  /** The request is handled after this promise has resolved. */
  until?: Promise<unknown>;
  /** Close the connection instead of handling the request. */
  drop?: boolean;
  /** Handle the request, but close the connection without a response. An error is still sent. */
  lose?: boolean;
  /** Handle the request twice, as if the network had repeated it. The client gets the second response. */
  repeat?: boolean;
  /** HTTP error status. */
  status?: number;
  /** Error text. A GraphQL operation without `status` gets a 200 response with this error ("403 Not yours"). */
  message?: string;
  /** Number of requests that fail, by default 1. */
  times?: number;
}

export class Faults {
  private list: (Fault & {times: number})[] = [];

  /** Returns a function that removes the fault early. */
  add(fault: Fault) {
    const entry = {...fault, times: fault.times ?? 1};
    this.list.push(entry);
    return () => {
      this.list = this.list.filter(other => other !== entry);
    };
  }

  /** Returns the fault for this request, if there is one, and counts it as used. */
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
