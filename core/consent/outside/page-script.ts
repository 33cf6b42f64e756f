/** A script element for an external service */
export function pageScript(document: Document, id: string, address: string): HTMLScriptElement {
  const script = document.createElement('script');
  script.id = id;
  script.async = true;
  script.src = address;
  return script;
}
