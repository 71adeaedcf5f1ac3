export interface InAppHosts {
  /** The server's own origin. */
  origin: string;
  /** Domains of the identity broker: their sub-domains stay in the app, they themselves don't. */
  brokerDomains: string[];
  /** The domain of the national identity service: it and its sub-domains stay in the app. */
  identityDomain: string;
}

/** Whether a web view of the app may show an address, or whether it belongs in the phone's browser. */
export function staysInApp(address: string, hosts: InAppHosts): boolean {
  if (/^(about|data|blob):/.test(address)) return true;
  let url: URL;
  try {
    url = new URL(address);
  } catch {
    return false;
  }
  if (url.origin === hosts.origin) return true;
  const host = url.hostname;
  return (
    hosts.brokerDomains.some((domain) => host.endsWith(`.${domain}`)) ||
    host === hosts.identityDomain ||
    host.endsWith(`.${hosts.identityDomain}`)
  );
}
