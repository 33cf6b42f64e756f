/*
 * Checks, with a real store, that an attempt stops listening for errors once the next one starts.
 */
import { TestBed } from '@angular/core/testing';
import { Actions } from '@ngrx/effects';
import { startSession } from '../session/session.testing';
import { Register, RegisterFailure, RegisterSuccess } from './register.actions';
import { registerThrough } from './registration-attempt';

it('a refusal ends only the latest attempt', () => {
  const { store } = startSession([]);
  const refused: string[] = [];
  const register = (name: string) =>
    registerThrough(store, TestBed.inject(Actions), Register({})).subscribe({
      error: () => refused.push(name),
    });
  // Success leaves the first attempt waiting. The second call dispatches RegisterFailure(null),
  // which ends that wait; otherwise 'first' would be refused too.
  register('first');
  store.dispatch(RegisterSuccess('token'));
  register('second');
  store.dispatch(RegisterFailure({ message_code: 'exists' }));
  expect(refused).toEqual(['second']);
});
