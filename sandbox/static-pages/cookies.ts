/*
 * Holds the cookie page in both languages, entry 5 of staticPages. A table gives the purpose and
 * lifetime of each category, and the paragraphs around it explain the choice and how to change it.
 * The texts are constants: nothing here reads or sets a cookie, so a changed lifetime has to be
 * carried over by hand into both tables.
 */
import { StaticPage } from './page';

/**
 * The sentence below the table calls "the first ones" always active, so the row for basic
 * operation must stay on top. Thirteen months stands in the table as a figure and below it in
 * words. The content ends with a colon that leads into whatever follows it, so new paragraphs
 * belong higher up.
 */
export const fr: StaticPage = {
  title: 'Cookies',
  subtitle: 'Ce que nous gardons, et pourquoi',
  content: `
<p>Un cookie est un petit fichier que ce site pose sur votre appareil. Certains sont indispensables&nbsp;; pour tous les autres, c’est vous qui décidez.</p>
<h2>Les cookies du club</h2>
<table>
<thead><tr><th scope="col">Catégorie</th><th scope="col">À quoi elle sert</th><th scope="col">Durée</th></tr></thead>
<tbody>
<tr><td>Bon fonctionnement</td><td>Vous reconnaître pendant votre visite, garder votre panier</td><td>Votre visite</td></tr>
<tr><td>Avantages sur mesure</td><td>Vous rappeler les offres déjà vues</td><td>13 mois</td></tr>
<tr><td>Amélioration des pages</td><td>Voir où une page n’est pas claire</td><td>12 mois</td></tr>
<tr><td>Vidéos et réseaux sociaux</td><td>Afficher les contenus de nos partenaires</td><td>6 mois</td></tr>
</tbody>
</table>
<p>Seuls les premiers sont toujours actifs. Nous vous posons à nouveau la question après treize mois.</p>
<h2>Vous changez d’avis&nbsp;?</h2>
<p>Ouvrez «&nbsp;Cookies&nbsp;» au bas de chaque page, puis vos préférences. Vous pouvez aussi effacer les cookies dans les réglages de votre navigateur&nbsp;: vous devrez alors vous connecter à nouveau.</p>
<h2>Compter les visites</h2>
<p>Nous comptons les visites de façon anonyme, sans cookie publicitaire, pour savoir quelles pages sont utiles. Vous pouvez le refuser ici&nbsp;:</p>`,
};

/**
 * Row order and closing colon matter here for the same reasons. The quoted word Cookies refers to
 * the link at the foot of the page.
 */
export const nl: StaticPage = {
  title: 'Cookies',
  subtitle: 'Wat we bewaren, en waarom',
  content: `
<p>Een cookie is een klein bestand dat deze site op uw toestel zet. Sommige zijn onmisbaar; over alle andere beslist u zelf.</p>
<h2>De cookies van de club</h2>
<table>
<thead><tr><th scope="col">Categorie</th><th scope="col">Waarvoor</th><th scope="col">Hoelang</th></tr></thead>
<tbody>
<tr><td>Goede werking</td><td>U herkennen tijdens uw bezoek, uw winkelmandje bewaren</td><td>Uw bezoek</td></tr>
<tr><td>Voordelen op uw maat</td><td>U aanbiedingen tonen die u al bekeek</td><td>13 maanden</td></tr>
<tr><td>Betere pagina’s</td><td>Zien waar een pagina niet duidelijk is</td><td>12 maanden</td></tr>
<tr><td>Video’s en sociale media</td><td>De inhoud van onze partners tonen</td><td>6 maanden</td></tr>
</tbody>
</table>
<p>Alleen de eerste zijn altijd actief. Na dertien maanden stellen we u de vraag opnieuw.</p>
<h2>Van gedachten veranderd?</h2>
<p>Open ‘Cookies’ onder aan elke pagina, en dan uw voorkeuren. U kunt cookies ook wissen in de instellingen van uw browser: u moet zich dan opnieuw aanmelden.</p>
<h2>Bezoeken tellen</h2>
<p>We tellen bezoeken anoniem, zonder reclamecookies, om te weten welke pagina’s nuttig zijn. Hier kunt u dat weigeren:</p>`,
};
