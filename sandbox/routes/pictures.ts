import { Reply, Route } from '../route';

const pine = '#0b5d4e';
const coral = '#ff7a59';

/** Drawn here, so that the sandbox needs no files and nothing from outside. */
const drawing = (width: number, height: number, content: string): Reply => ({
  headers: { 'content-type': 'image/svg+xml' },
  rawBody: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${content}</svg>`,
});

const logo = drawing(
  240,
  80,
  `<circle cx="40" cy="40" r="26" fill="none" stroke="${pine}" stroke-width="11"/>
  <circle cx="58" cy="22" r="11" fill="${coral}" stroke="#fff" stroke-width="4"/>
  <g font-family="Figtree, 'Trebuchet MS', 'Segoe UI', sans-serif" fill="${pine}">
    <text x="80" y="31" font-size="17" letter-spacing="4">CLUB</text>
    <text x="79" y="62" font-size="36" font-weight="800">Odalie</text>
  </g>`,
);

/** The pictures of the programme on the assets server. */
export const routes: Route[] = [
  {
    method: 'GET',
    path: '/assets/medias/programs/files/:programme/logo.svg',
    handle: () => logo,
  },
];
