/*
 * Holds the page that presents the club, in French and in Dutch, as constant markup without logic.
 * staticPages imports the module whole as entry 4 and looks for a text per language, so the
 * exports must keep the names fr and nl. Both texts have the same headings in the same order, so a
 * change to one needs its counterpart in the other.
 */
import { StaticPage } from './page';

/**
 * The title is markup too, which is why it can hold a non-breaking space entity: it keeps the
 * French question mark on the line of the word before it. The closing link has the language in its
 * path, here /fr/program.
 */
export const fr: StaticPage = {
  title: 'Le Club Odalie, c’est quoi&nbsp;?',
  subtitle: 'Un merci pour votre confiance',
  content: `
<p>Vous êtes assuré chez Odalie par votre courtier&nbsp;? Alors vous faites partie du club. Vous y trouvez des réductions toute l’année, près de chez vous et en ligne.</p>
<h2>Pourquoi un club&nbsp;?</h2>
<p>Une assurance, on espère ne jamais en avoir besoin. Nous voulions vous dire merci aussi les jours où tout va bien&nbsp;: au supermarché, au cinéma, en vacances.</p>
<h2>Comment ça marche</h2>
<ol>
<li>Activez la carte que votre courtier vous a envoyée.</li>
<li>Choisissez une offre&nbsp;: un code, un bon à imprimer ou votre carte suffit.</li>
<li>Profitez-en, et retrouvez ce que vous avez économisé dans votre compte.</li>
</ol>
<h2>Qui choisit les offres&nbsp;?</h2>
<p>Une petite équipe à Gand. Elle négocie avec des enseignes connues et avec les commerces de votre région, de Bruges à Arlon. Vous aimeriez y voir votre magasin préféré&nbsp;? Une fois connecté, vous pouvez nous le proposer.</p>
<h2>Et votre courtier&nbsp;?</h2>
<p>Il reste votre premier contact, pour vos assurances comme pour votre carte. Ses coordonnées se trouvent en haut de chaque page.</p>
<p><a href="/fr/program">Découvrez les avantages de chaque carte</a></p>`,
};

/**
 * Dutch puts no space before a question mark, so the entities of the French text are not needed.
 * The link leads to /nl/program.
 */
export const nl: StaticPage = {
  title: 'Wat is Club Odalie?',
  subtitle: 'Een dankjewel voor uw vertrouwen',
  content: `
<p>Bent u via uw makelaar bij Odalie verzekerd? Dan hoort u bij de club. U krijgt er het hele jaar korting, dicht bij huis en online.</p>
<h2>Waarom een club?</h2>
<p>Een verzekering hoopt u nooit nodig te hebben. Wij wilden u ook bedanken op de dagen dat alles goed gaat: in de supermarkt, in de bioscoop, op vakantie.</p>
<h2>Zo werkt het</h2>
<ol>
<li>Activeer de kaart die uw makelaar u stuurde.</li>
<li>Kies een aanbieding: een code, een bon of gewoon uw kaart volstaat.</li>
<li>Geniet ervan, en zie in uw account wat u al bespaarde.</li>
</ol>
<h2>Wie kiest de aanbiedingen?</h2>
<p>Een klein team in Gent. Het onderhandelt met bekende merken en met handelaars uit uw streek, van Brugge tot Aarlen. Mist u uw lievelingswinkel? Stel hem voor zodra u aangemeld bent.</p>
<h2>En uw makelaar?</h2>
<p>Die blijft uw eerste aanspreekpunt, voor uw verzekeringen en voor uw kaart. Zijn gegevens staan boven aan elke pagina.</p>
<p><a href="/nl/program">Ontdek de voordelen van elke kaart</a></p>`,
};
