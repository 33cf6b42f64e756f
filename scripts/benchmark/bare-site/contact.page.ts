/*
 * A page with just a heading, whose appearance the benchmark can time.
 */
import { Component } from '@angular/core';

@Component({ template: '<h1>Contact</h1>' })
export class ContactPage {}
