/** The script of an outside company, under an id by which the page finds it again. */
export function pageScript(document: Document, id: string, address: string): HTMLScriptElement {
  const script = document.createElement('script');
  script.id = id;
  script.async = true;
  script.src = address;
  return script;
}
