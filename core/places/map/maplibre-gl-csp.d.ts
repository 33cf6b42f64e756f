/** The build for pages with a content security policy: its worker is a separate file. */
declare module 'maplibre-gl/dist/maplibre-gl-csp.js' {
  export { Map, setWorkerUrl } from 'maplibre-gl';
}
