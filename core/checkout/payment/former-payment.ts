import type { StorageService } from '../../device/storage.service';
import { toCents } from '../../programme/money';
import type { PaymentRecord, PointsState } from './payment-record';

interface FormerOrder {
  cartId: number;
  memberId: number | null;
  isReplaced?: boolean;
}

interface FormerBurn {
  /** Id, points and total of the cart, separated by slashes */
  cart: string;
  balance: number | null;
}

/**
 * The payment that releases before 2027 kept under four keys for a day. Without it, an update in the middle of a
 * payment would take the points again. Delete this file in February 2027.
 */
export async function readFormerPayment(
  storage: StorageService,
): Promise<(PaymentRecord & { memberId: number | null }) | null> {
  const read = <T>(key: string) => storage.getItem<T>(key).catch(() => null);
  const left = await read<FormerOrder>('leftPayment');
  const ordered = await read<FormerOrder>('orderedCart');
  const burned = await read<string>('burnedCart');
  const burning = await read<FormerBurn>('burningCart');
  // An unknown balance cannot tell whether the points were taken.
  const asked = burning?.balance == null ? null : burning;
  const priced = asked?.cart ?? burned;
  const [id = '', cost, total] = priced?.split('/') ?? [];
  const cartId = Number(id) || left?.cartId || ordered?.cartId;
  if (!cartId) return null;

  const isLeft = left?.cartId === cartId;
  const isOrdered = ordered?.cartId === cartId;
  const paying = left?.isReplaced ? 'decided' : isOrdered ? 'paying-and-ordering' : 'paying';
  const points: PointsState = asked ? 'asked' : burned ? 'taken' : 'due';
  return {
    cartId,
    memberId: (isLeft ? left : ordered)?.memberId ?? null,
    order: isLeft ? paying : isOrdered ? 'ordering' : 'open',
    since: Date.now(),
    points,
    // The points are "undefined" if the API did not tell them.
    cost: toCents(cost) === null ? (toCents(total) ?? 0) : Number(cost),
    balance: asked?.balance ?? undefined,
  };
}
