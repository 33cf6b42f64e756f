/*
 * Holds the terms of sale for the club's shop in both languages, which staticPages offers as entry
 * 3. The page on the club's rules and the one with frequent questions link to it as
 * standard-form-contract and leave the details to it. The questions page also repeats some of its
 * promises, such as the 14 days and delivery within the hour, so those must change in both places.
 */
import { StaticPage } from './page';

/**
 * The last row of the table says "as above" for the place of delivery, so it has to stay below the
 * rows it refers to. The 14 days appear twice with different meanings: the time to withdraw from a
 * purchase, and the time in which the money is returned.
 */
export const fr: StaticPage = {
  title: 'Contrat type',
  subtitle: 'Vos achats dans la boutique du club',
  content: `
<p>Billets, bons et cartes cadeaux&nbsp;: ce contrat vaut pour tout ce que vous achetez dans la boutique du club.</p>
<h2>Prix</h2>
<p>Les prix comprennent la TVA. Les frais de livraison s’ajoutent avant le paiement, jamais après.</p>
<h2>Commande</h2>
<p>Votre commande est ferme dès que le paiement est accepté. Nous vous envoyons aussitôt une confirmation par e-mail, et la facture vous attend dans votre compte.</p>
<h2>Livraison</h2>
<table>
<thead><tr><th scope="col">Achat</th><th scope="col">Où</th><th scope="col">Quand</th></tr></thead>
<tbody>
<tr><td>Billets électroniques et bons</td><td>Dans votre compte</td><td>Dans l’heure</td></tr>
<tr><td>Cartes cadeaux</td><td>Par la poste</td><td>Sous deux jours ouvrables</td></tr>
<tr><td>Commandes payées par virement</td><td>Comme ci-dessus</td><td>Dès que le montant est arrivé</td></tr>
</tbody>
</table>
<h2>Changer d’avis</h2>
<p>Vous avez 14 jours pour renoncer à votre achat, sans donner de raison. Écrivez-nous avec le <a href="/fr/contact">formulaire de contact</a>&nbsp;: nous vous remboursons dans les 14 jours, par le moyen de paiement que vous aviez choisi.</p>
<p>Ce droit ne vaut pas pour les billets qui portent une date, ni pour les bons dont vous avez déjà affiché le code.</p>
<h2>Un problème avec un achat&nbsp;?</h2>
<p>Un billet illisible, une carte vide, un colis perdu&nbsp;: dites-le-nous. Nous remplaçons ce qui ne va pas ou nous vous remboursons.</p>`,
};

/**
 * The same three delivery rows in the same order, with the last one again pointing upwards.
 * Periods and exceptions must equal the French ones, or members would get other rights by
 * language.
 */
export const nl: StaticPage = {
  title: 'Standaardcontract',
  subtitle: 'Uw aankopen in de winkel van de club',
  content: `
<p>Tickets, bonnen en cadeaukaarten: dit contract geldt voor alles wat u in de winkel van de club koopt.</p>
<h2>Prijs</h2>
<p>De btw is in de prijzen inbegrepen. Leveringskosten ziet u voor u betaalt, nooit erna.</p>
<h2>Bestelling</h2>
<p>Uw bestelling is definitief zodra de betaling aanvaard is. U krijgt meteen een bevestiging per e-mail, en de factuur ligt klaar in uw account.</p>
<h2>Levering</h2>
<table>
<thead><tr><th scope="col">Aankoop</th><th scope="col">Waar</th><th scope="col">Wanneer</th></tr></thead>
<tbody>
<tr><td>Elektronische tickets en bonnen</td><td>In uw account</td><td>Binnen het uur</td></tr>
<tr><td>Cadeaukaarten</td><td>Met de post</td><td>Binnen twee werkdagen</td></tr>
<tr><td>Bestellingen betaald met een overschrijving</td><td>Zoals hierboven</td><td>Zodra het bedrag binnen is</td></tr>
</tbody>
</table>
<h2>Van gedachten veranderen</h2>
<p>U hebt 14 dagen om van uw aankoop af te zien, zonder reden te geven. Schrijf ons met het <a href="/nl/contact">contactformulier</a>: we betalen u binnen 14 dagen terug, op dezelfde manier als u betaalde.</p>
<p>Dat recht geldt niet voor tickets met een datum en voor bonnen waarvan u de code al hebt bekeken.</p>
<h2>Een probleem met een aankoop?</h2>
<p>Een onleesbaar ticket, een lege kaart, een verloren pakje: laat het ons weten. We vervangen wat niet in orde is of betalen u terug.</p>`,
};
