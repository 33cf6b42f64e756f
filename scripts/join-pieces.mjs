// Joins the pieces into which `ng build` cuts the code.
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { rolldown } from 'rolldown';

/** Visitors start here. */
const HOME = ['src/app/pages/home/home.component.ts', 'src/app/layout/footer/footer.component.ts'];

/** These stand for all pages with forms that visitors open. */
const FORMS = [
  'src/app/pages/login/login.component.ts',
  'src/app/pages/contact/contact-form.component.ts',
];

/** What each page of a member loads. */
const MEMBERS = [
  'core/partners/category.service.ts',
  'core/points/reward-points.service.ts',
  'core/shop/shop-search.service.ts',
  'src/app/layout/banner-maintenance/banner-maintenance.component.ts',
  'src/app/layout/banner-welcome-message/banner-welcome-message.component.ts',
  'src/app/layout/breadcrumb/breadcrumb.component.ts',
  'src/app/layout/toolbar/broker-menu/broker-menu.component.ts',
  'src/app/layout/toolbar/second-row/second-row.component.ts',
  'src/app/member-effects.ts',
  'src/app/shared/navigation-back/navigation-back.component.ts',
];

/** Pieces below this size, in bytes, are joined if so many pages and parts use them. */
const SMALL = 3000;
const OFTEN = 5;

/**
 * `ng build` makes a piece for each set of pages that share code: some 80 requests for the first page
 * of a member, many of them only after another piece has arrived. This bundles its output once more:
 * what is loaded together becomes one piece, and names that only pieces share become short.
 */
export async function joinPieces(folder) {
  const { outputs } = JSON.parse(readFileSync(`${folder}/stats.json`, 'utf8'));
  const site = `${folder}/browser`;
  const pieces = readdirSync(site).filter((name) => name in outputs && name.endsWith('.js'));
  const importsOf = (piece) =>
    outputs[piece].imports
      .filter(({ kind, path }) => kind === 'import-statement' && path in outputs)
      .map(({ path }) => path);

  const pieceOf = (source) => {
    const piece = pieces.find((name) => outputs[name].entryPoint === source);
    if (!piece) throw new Error(`scripts/join-pieces.mjs: nothing loads ${source} on its own.`);
    return piece;
  };
  const start = pieceOf('src/main.ts');
  const main = closure([start], importsOf);
  const [home, forms, members] = [HOME, FORMS, MEMBERS].map((sources) =>
    closure(sources.map(pieceOf), importsOf),
  );
  const parts = pieces
    .filter((piece) => outputs[piece].entryPoint)
    .map((piece) => closure([piece], importsOf));

  // A joined piece may import only itself and those above it: imports in a circle would fail.
  const groupOf = (piece) => {
    // Stays with the start of the site.
    if (main.has(piece)) return 'main';
    if (home.has(piece)) return outputs[piece].entryPoint ? null : 'home';
    if (members.has(piece)) return forms.has(piece) ? 'forms' : 'members';
    const isSmall =
      outputs[piece].bytes < SMALL &&
      parts.filter((part) => part.has(piece)).length >= OFTEN &&
      importsOf(piece).every((next) => ['main', 'home', 'forms', 'small'].includes(groupOf(next)));
    return isSmall ? 'small' : null;
  };
  const name = (id) => {
    const group = groupOf(id.slice(id.lastIndexOf('/') + 1));
    return group === 'main' ? null : group;
  };

  const bundle = await rolldown({
    input: `${site}/${start}`,
    preserveEntrySignatures: 'allow-extension',
  });
  const { output } = await bundle.generate({
    entryFileNames: 'main-[hash].js',
    chunkFileNames: 'chunk-[hash].js',
    minify: { mangle: true, compress: false, codegen: { removeWhitespace: true } },
    codeSplitting: { includeDependenciesRecursively: false, groups: [{ name }] },
  });
  await bundle.close();

  pieces.forEach((piece) => rmSync(`${site}/${piece}`));
  for (const { fileName, code } of output) {
    writeFileSync(`${site}/${fileName}`, importAtOnce(code, fileName, output));
  }
  const page = readFileSync(`${site}/index.html`, 'utf8')
    .replace(/<link rel="modulepreload"[^>]*>/g, '')
    .replace(start, output[0].fileName);
  writeFileSync(`${site}/index.html`, page);
}

/**
 * Code that loads a piece also loads what that piece imports. Otherwise, the browser would find out
 * only when the piece has arrived.
 */
function importAtOnce(code, importer, output) {
  const importsOf = (name) => output.find(({ fileName }) => fileName === name).imports;
  const present = closure([importer], importsOf);
  return code.replace(/import\((["'`])\.\/([\w-]+\.js)\1\)/g, (load, _, name) => {
    const missing = [...closure([name], importsOf)].filter((piece) => !present.has(piece));
    if (missing.length < 2) return load;
    return `Promise.all([${missing.map((piece) => `import(\`./${piece}\`)`)}]).then(e=>e[0])`;
  });
}

/** The pieces, and all that they import. The first one stays first. */
function closure(names, importsOf, found = new Set()) {
  for (const name of names) {
    if (found.has(name)) continue;
    found.add(name);
    closure(importsOf(name), importsOf, found);
  }
  return found;
}
