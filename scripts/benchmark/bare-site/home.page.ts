/*
 * The start page, just a heading for the benchmark to time.
 */
import { Component } from '@angular/core';

@Component({ template: '<h1>Home</h1>' })
export class HomePage {}
