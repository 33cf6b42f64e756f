/*
 * Checks that recommended products depend on whether the main shop is open. A subclass turns the
 * protected signal into a list of names, a stub answers isOpen, and the HTTP testing controller
 * delivers the recommendations.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { OpenPagesService } from '../../screens/links/open-pages.service';
import { DefaultSimilarPartnersAndProductsComponent } from './similar-partners-and-products.component';

/** Makes the protected members testable. */
@Component({
  selector: 'app-similar',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class SimilarComponent extends DefaultSimilarPartnersAndProductsComponent {
  readonly names = () =>
    this.partnersAndProducts().map((item) =>
      'product' in item ? item.product.title : item.partner.name,
    );
}

it.each([
  [true, ['Noordwind', 'Gift card']],
  [false, ['Noordwind']],
])('with the main shop open: %s, recommends %j', (isOpen, names) => {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: OpenPagesService, useValue: { isOpen: () => isOpen } },
    ],
  });
  const { componentInstance: block } = TestBed.createComponent(SimilarComponent);
  // The request already exists here, because toSignal subscribes while the component is being
  // created.
  TestBed.inject(HttpTestingController)
    .expectOne(({ url }) => url.endsWith('/partners-and-products'))
    .flush([
      { id: 1, name: 'Noordwind' },
      { id: '2', title: 'Gift card' },
      { id: 3, title: null },
    ]);
  // The third item has neither a title nor a name and is left out in both cases. With the shop
  // closed, the product goes too.
  expect(block.names()).toEqual(names);
});
