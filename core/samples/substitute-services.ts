/*
 * Stands in for the application's services in tests, answering from the samples without any
 * request. Where a class implements a Pick of the real service, the compiler checks the listed
 * methods, so a changed signature there breaks the build. Most real services are imported as types
 * only and are not loaded; TemplateService is a real import because it is injected.
 */
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, EMPTY, of, ReplaySubject, type Observable } from 'rxjs';
import type { CartService } from '../cart/cart.service';
import type { VensaCartService } from '../cart/vensa-cart.service';
import type { DeliveryService } from '../checkout/delivery.service';
import type { StorageService } from '../device/storage.service';
import type { ProgramValidatorsService } from '../forms/program-validators.service';
import type { OptInService } from '../opt-ins/opt-in.service';
import type { OrderService } from '../orders/order.service';
import type { VensaOrderService } from '../orders/vensa-order.service';
import type { PartnerService } from '../partners/partner.service';
import type { SettingsService } from '../programme/settings.service';
import { TemplateService } from '../screens/template.service';
import type { AppUpdateData, AppUpdateService } from '../shell/app-update/app-update.service';
import { MEMBER_MOCK, PROGRAM_VALIDATORS_MOCK } from './member.samples';
import {
  PARTNER_DETAIL_MOCK,
  PARTNER_MOCK,
  PARTNER_THUMBNAIL_MOCK,
  PARTNERS_SELECTION_MOCK,
} from './partner.samples';
import { POINT_OF_CONTACT_SETTING_MOCK } from './point-of-contact.samples';
import { ENVIRONMENT_MOCK, PROGRAM_SETTING_MOCK } from './program.samples';
import {
  ADDRESS_MOCK,
  CART_HISTORIC_MOCK,
  CART_MOCK,
  DELIVERY_WAY_MOCK,
  ORDER_MOCK,
  PRODUCT_MOCK,
} from './shop.samples';
import {
  VENSA_CART_CONTENT_MOCK,
  VENSA_ORDER_DETAIL_MOCK,
  VENSA_ORDER_MOCK,
} from './vensa.samples';

// Each replaces the service of the same name without "Mock", and answers synchronously with a sample.

export class CartServiceMock implements Pick<
  CartService,
  'getCart' | 'fetchCart' | 'saveProduct' | 'addToCart'
> {
  /**
   * Each call creates a new observable around the same cart object. It completes at once.
   */
  readonly getCart = () => of(CART_MOCK);
  readonly fetchCart = () => of(CART_MOCK);
  /**
   * The product is ignored: the cart comes back as it was, with an empty list.
   */
  readonly saveProduct = () => of(CART_MOCK);
  readonly addToCart = () => of(CART_MOCK);
}

export class VensaCartServiceMock implements Pick<VensaCartService, 'getCart' | 'fetchCart'> {
  readonly getCart = () => of(VENSA_CART_CONTENT_MOCK);
  readonly fetchCart = () => of(VENSA_CART_CONTENT_MOCK);
}

export class DeliveryServiceMock implements Pick<DeliveryService, 'getDeliveryWays'> {
  /**
   * Not named in the Pick above, so the compiler does not compare it with the real service.
   */
  readonly editAddress = () => of(ADDRESS_MOCK);
  readonly getDeliveryWays = () => of([DELIVERY_WAY_MOCK]);
}

export class OrderServiceMock implements Pick<OrderService, 'getOrders' | 'getOrder'> {
  /**
   * The list holds the very object that getOrder gives, so a list and its detail page agree.
   */
  readonly getOrders = () => of([ORDER_MOCK]);
  readonly getOrder = () => of(ORDER_MOCK);
}

export class VensaOrderServiceMock implements Pick<VensaOrderService, 'getOrders' | 'getOrder'> {
  readonly getOrders = () => of([VENSA_ORDER_MOCK]);
  /**
   * Here the detail is a sample of its own, not the entry of the list.
   */
  readonly getOrder = () => of(VENSA_ORDER_DETAIL_MOCK);
}

export class PaymentServiceMock {
  /**
   * Gives the sample to each new subscriber immediately; a test can push another historic cart
   * with next().
   */
  readonly cartHistoricSubject$ = new BehaviorSubject(CART_HISTORIC_MOCK);
}

export class ProductServiceMock {
  /** Never emits. */
  readonly product$ = new ReplaySubject<typeof PRODUCT_MOCK>(1);

  /**
   * Does not feed product$. A test of code that listens there has to call product$.next() itself,
   * and the buffer of one then serves later subscribers too.
   */
  getProduct(): Observable<typeof PRODUCT_MOCK> {
    return of(PRODUCT_MOCK);
  }
}

export class VensaArticleServiceMock {
  /** Never emits. */
  readonly articles$ = new ReplaySubject<unknown[]>(1);

  /**
   * The empty list leaves articles$ untouched.
   */
  getArticlesByPlace(): Observable<unknown[]> {
    return of([]);
  }
}

export class GiftCodeServiceMock {
  /**
   * EMPTY completes without a value, so a subscriber's next handler does not run, and
   * firstValueFrom would reject.
   */
  submitGiftCode(): Observable<never> {
    return EMPTY;
  }

  removeGiftCode(): Observable<never> {
    return EMPTY;
  }
}

export class MockPartnerService implements Pick<
  PartnerService,
  | 'getSelections'
  | 'getUserPartnersLastSeen'
  | 'getPartnersOffersSoonExpired'
  | 'getPartner'
  | 'reloadPartner'
  | 'checkPreviewToken'
  | 'getCodePromo'
  | 'downloadCustomCoupon'
> {
  readonly getSelections = () => of(PARTNERS_SELECTION_MOCK);
  readonly getUserPartnersLastSeen = () => of([PARTNER_THUMBNAIL_MOCK]);
  readonly getPartnersOffersSoonExpired = () => of([PARTNER_THUMBNAIL_MOCK]);
  /**
   * Gives the Partner shape, while reloadPartner below gives the detail shape of the same partner.
   */
  readonly getPartner = () => of(PARTNER_MOCK);
  readonly reloadPartner = () => of(PARTNER_DETAIL_MOCK);
  readonly checkPreviewToken = () => of(null);
  readonly getCodePromo = () => of({ codePromo: 'SAMPLE', url: 'http://sample.test' });
  /**
   * Base64 text, as btoa returns it: "%PDF-", the opening of a PDF file, becomes "JVBERi0=". That
   * is enough to recognise the type, but not a document that can be displayed.
   */
  readonly downloadCustomCoupon = () => of(btoa('%PDF-'));
}

export class MockSearchService {
  /**
   * Both counts are empty objects, so looking up a category or filter gives undefined.
   */
  catalogCount(): Observable<{ categories: object; filters: object }> {
    return of({ categories: {}, filters: {} });
  }
}

export class OptInServiceMock implements Pick<
  OptInService,
  | 'listOptIns'
  | 'listPointOfContactOptIns'
  | 'updateOptIn'
  | 'updateDynamicOptIns'
  | 'updatePointOfContactOptIns'
  | 'acceptAllOptIns'
  | 'declineAllOptIns'
> {
  /**
   * Banner and modal start hidden. A test shows one by calling next(true) on its subject.
   */
  readonly displayOptInBanner$ = new BehaviorSubject(false);
  readonly displayOptInModal$ = new BehaviorSubject(false);

  readonly listOptIns = () => of([]);
  readonly listPointOfContactOptIns = () => of([]);
  readonly updateOptIn = () => of({ id: null });
  readonly updateDynamicOptIns = () => of([]);
  readonly updatePointOfContactOptIns = () => of([]);
  readonly acceptAllOptIns = () => of(MEMBER_MOCK);
  /**
   * Declining gives the same member as accepting, with optIn still 1, so a test cannot tell the
   * two apart by the answer.
   */
  readonly declineAllOptIns = () => of(MEMBER_MOCK);
}

export class ProgramValidatorsServiceMock implements Pick<
  ProgramValidatorsService,
  'getValidators'
> {
  readonly getValidators = () => of(PROGRAM_VALIDATORS_MOCK);
}

export class SettingsServiceMock implements Pick<
  SettingsService,
  | 'getSetting'
  | 'getSettingOnce'
  | 'getSettingFromProgramSettings'
  | 'getSettingFromPointOfContactSettings'
> {
  /**
   * Emits once and completes, which suits callers that use firstValueFrom, such as RegisterGuard.
   */
  readonly getSetting = () => of(PROGRAM_SETTING_MOCK);
  readonly getSettingOnce = () => of(PROGRAM_SETTING_MOCK);
  /**
   * This lookup and the next return the setting directly, not an observable, and ignore their
   * arguments. They find something for any host, whereas the real point of contact lookup can give
   * undefined.
   */
  readonly getSettingFromProgramSettings = () => PROGRAM_SETTING_MOCK;
  readonly getSettingFromPointOfContactSettings = () => POINT_OF_CONTACT_SETTING_MOCK;
}

/** Always offers an update. */
@Injectable()
export class AppUpdateServiceMock implements Pick<AppUpdateService, 'offerUpdate'> {
  private readonly templates = inject(TemplateService);

  /**
   * The promise resolves once the modal has been requested, without waiting for the user's choice.
   * The update is optional, as is_required is false.
   */
  async offerUpdate(): Promise<void> {
    const data: AppUpdateData = { appUpdate: { version: '1.0.1', is_required: false } };
    this.templates.openModal('appUpdateModal', { data });
  }
}

/** Always empty. */
export class StorageServiceMock implements Pick<StorageService, 'getItem'> {
  readonly name = ENVIRONMENT_MOCK.appName;
  /**
   * Null means "nothing stored", so RegisterGuard would see no card. Writing is not supported: the
   * class has no setItem or removeItem.
   */
  readonly getItem = () => Promise.resolve(null);
}

export class MockNotificationService {
  lastErrorDate?: Date;

  notify(): Observable<object> {
    // The date is set by the call itself, even if nobody subscribes. It is undefined before the
    // first call and replaced by each later one.
    this.lastErrorDate = new Date();
    return of({});
  }
}
