/** The build for pages with a security policy: its worker is a file of its own. */
declare module 'maplibre-gl/dist/maplibre-gl-csp.js' {
  export { Map, setWorkerUrl } from 'maplibre-gl';
}
