/*
 * A page with just a heading, reached through the navigation link.
 */
import { Component } from '@angular/core';

@Component({ template: '<h1>News</h1>' })
export class NewsPage {}
