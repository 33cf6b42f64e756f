/*
 * Holds the rules for taking part in the club in both languages, entry 2 of staticPages. They run
 * from who may join, through the card and the offers, to leaving. For purchases they only point to
 * the terms of sale, so that text stays the one place for details. The date they took effect is
 * part of the text, not a value computed elsewhere.
 */
import { StaticPage } from './page';

/**
 * The date stands in the subtitle and again in the first paragraph, so new rules mean four edits
 * over the two languages. Heading numbers are typed by hand: a rule inserted after 3 shifts 4 to
 * 7. The table sets the thresholds, one insurance for Basic and three for Diamond, so a member
 * with two still has Basic. The questions page repeats the three.
 */
export const fr: StaticPage = {
  title: 'Conditions du club',
  subtitle: 'En vigueur depuis le 1er janvier 2026',
  content: `
<p>Voici les règles du Club Odalie, en mots simples. Elles valent depuis le 1<sup>er</sup> janvier 2026.</p>
<h2>1. Qui peut participer&nbsp;?</h2>
<p>Toute personne qui habite en Belgique et qui a souscrit une assurance auprès d’Odalie par l’intermédiaire d’un courtier. La participation est gratuite et ne vous oblige à rien.</p>
<h2>2. Votre carte</h2>
<p>Elle est personnelle et valable deux ans. Votre courtier vous en donne une nouvelle avant l’échéance.</p>
<table>
<thead><tr><th scope="col">Carte</th><th scope="col">Pour qui</th><th scope="col">Avantages</th></tr></thead>
<tbody>
<tr><td>Basic</td><td>Dès une assurance</td><td>Toutes les offres des partenaires</td></tr>
<tr><td>Diamond</td><td>Dès trois assurances</td><td>Les mêmes, et les offres réservées</td></tr>
</tbody>
</table>
<p>Le nombre de vos assurances change&nbsp;? Votre carte suit, au plus tard au début du mois suivant.</p>
<h2>3. Utiliser une offre</h2>
<ul>
<li>Les conditions de chaque offre se trouvent sur sa page&nbsp;: lisez-les avant d’acheter.</li>
<li>Un code personnel ne sert qu’une fois et ne se revend pas.</li>
<li>Les offres ne se cumulent pas avec d’autres réductions, sauf mention contraire.</li>
<li>Un partenaire peut mettre fin à une offre. Ce que vous avez déjà commandé reste valable.</li>
</ul>
<h2>4. Acheter dans la boutique</h2>
<p>Le <a href="/fr/standard-form-contract">contrat type</a> explique la commande, la livraison et votre droit de changer d’avis.</p>
<h2>5. Ce que nous attendons de vous</h2>
<p>Gardez votre mot de passe pour vous et dites-nous quand vos coordonnées changent. En cas d’abus, comme la revente de codes, nous pouvons bloquer une carte. Nous vous écrivons alors d’abord.</p>
<h2>6. Quand ces règles changent</h2>
<p>Nous vous prévenons un mois à l’avance. À votre prochaine connexion, nous vous demandons si vous êtes d’accord.</p>
<h2>7. Quitter le club</h2>
<p>Quand vous le souhaitez, avec le <a href="/fr/contact">formulaire de contact</a>. Votre participation se termine aussi avec votre dernier contrat.</p>`,
};

/**
 * The numbers of the rules match the French ones, so that rule 5 means the same in either
 * language; add or remove a rule in both. The thresholds, the two years a card is valid and the
 * month's notice must agree as well. The links to the terms of sale and the contact form use the
 * /nl routes.
 */
export const nl: StaticPage = {
  title: 'Voorwaarden van de club',
  subtitle: 'Van kracht sinds 1 januari 2026',
  content: `
<p>Dit zijn de regels van Club Odalie, in gewone woorden. Ze gelden sinds 1 januari 2026.</p>
<h2>1. Wie kan deelnemen?</h2>
<p>Iedereen die in België woont en via een makelaar een verzekering bij Odalie heeft. Deelnemen is gratis en verplicht u tot niets.</p>
<h2>2. Uw kaart</h2>
<p>De kaart is persoonlijk en twee jaar geldig. Uw makelaar bezorgt u een nieuwe voor ze vervalt.</p>
<table>
<thead><tr><th scope="col">Kaart</th><th scope="col">Voor wie</th><th scope="col">Voordelen</th></tr></thead>
<tbody>
<tr><td>Basic</td><td>Vanaf één verzekering</td><td>Alle aanbiedingen van de partners</td></tr>
<tr><td>Diamond</td><td>Vanaf drie verzekeringen</td><td>Dezelfde, plus de exclusieve aanbiedingen</td></tr>
</tbody>
</table>
<p>Verandert het aantal verzekeringen? Dan volgt uw kaart, ten laatste bij het begin van de volgende maand.</p>
<h2>3. Een aanbieding gebruiken</h2>
<ul>
<li>De voorwaarden van elke aanbieding staan op haar pagina: lees ze voor u koopt.</li>
<li>Een persoonlijke code werkt één keer en mag niet worden doorverkocht.</li>
<li>Aanbiedingen zijn niet te combineren met andere kortingen, tenzij anders vermeld.</li>
<li>Een partner kan een aanbieding stopzetten. Wat u al bestelde, blijft geldig.</li>
</ul>
<h2>4. Kopen in de winkel</h2>
<p>Het <a href="/nl/standard-form-contract">standaardcontract</a> legt uit hoe bestellen en leveren gaat, en wanneer u van gedachten mag veranderen.</p>
<h2>5. Wat we van u verwachten</h2>
<p>Hou uw wachtwoord voor uzelf en laat ons weten wanneer uw gegevens veranderen. Bij misbruik, zoals het doorverkopen van codes, kunnen we een kaart blokkeren. We schrijven u dan eerst.</p>
<h2>6. Als deze regels veranderen</h2>
<p>We laten het u een maand vooraf weten. De volgende keer dat u zich aanmeldt, vragen we of u akkoord gaat.</p>
<h2>7. De club verlaten</h2>
<p>Wanneer u wilt, met het <a href="/nl/contact">contactformulier</a>. Uw deelname eindigt ook samen met uw laatste contract.</p>`,
};
