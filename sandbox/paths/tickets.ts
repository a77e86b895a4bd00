import { accepted } from '../answer.ts'
import { wordsIn } from '../data/fields.ts'
import { dateText, dayText, hundredths, major, timeText } from '../format.ts'
import { drafts, pay, payOnce } from '../payments.ts'
import { lookUp } from '../records.ts'
import { invalid, unexpected } from '../refusal.ts'
import type { Rows } from '../row.ts'
import { destinations, start, trips as tripNames } from '../pages/flowPages.ts'
import { allTickets, leaving, SEAT_PRICE, ticketsOf, trips } from '../tickets.ts'

function findTrip(id: unknown) {
  const trip = lookUp(trips, id)
  if (!trip) throw unexpected('7002', 'trip', `one of ${Object.keys(trips)}`, id)
  return trip
}

/** Answers for the steps of the bus ticket service. */
export const ticketPaths: Rows = {
  'POST adapter/v1/lasttraveller': {
    caller: 'user',
    answer: ({ bank, user }) => accepted({ traveller: ticketsOf(bank, user).at(-1)?.traveller ?? user.name }),
  },
  'POST adapter/v1/mytickets': {
    caller: 'user',
    answer: ({ bank, user }) =>
      accepted({
        tickets: allTickets(bank, user).map(({ at, seats, trip, ...ticket }) => ({
          ...ticket,
          trip,
          seats,
          tripName: wordsIn(user.language, tripNames[trip as keyof typeof tripNames]),
          from: wordsIn(user.language, start),
          to: wordsIn(user.language, destinations[trip as keyof typeof destinations]),
          amount: major(seats * SEAT_PRICE),
          at: dateText(at),
          day: dayText(at),
          time: timeText(at),
          state: Date.now() - at.getTime() < 86_400_000 ? 'OPEN' : 'USED',
        })),
      }),
  },
  'POST adapter/v1/busseats': {
    caller: 'user',
    answer: ({ data }) =>
      accepted({ free: findTrip(data.trip).free, price: major(SEAT_PRICE), leaves: dateText(leaving()) }),
  },
  'POST adapter/v1/buytickets': {
    caller: 'user',
    answer: payOnce((call) => {
      const { bank, user, data } = call
      const { free } = findTrip(data.trip)
      const [seats, traveller] = [Number(data.seats), String(data.traveller ?? '').trim()]
      if (!(seats >= 1 && seats <= Math.min(free, 5))) throw unexpected('7002', 'seats', '1 to 5', data.seats)
      if (hundredths(data.amount) !== seats * SEAT_PRICE) {
        throw unexpected('7002', 'amount', `that of ${seats} seats`, data.amount)
      }
      if (!traveller) throw invalid('traveller: expected a name')
      const paid = pay(call, drafts.FLW01!(call))
      ticketsOf(bank, user).push({ id: paid.transactionId, trip: String(data.trip), seats, traveller, at: leaving() })
      return accepted({ ...paid, status: 'Success' })
    }),
  },
  'POST adapter/v1/waitinglist': {
    caller: 'user',
    answer: ({ data }) => {
      if (findTrip(data.trip).free > 0) throw invalid('trip: expected a bus that is full')
      if (!/^09\d{7,9}$/.test(String(data.mobile))) throw unexpected('7002', 'mobile', 'a phone number', data.mobile)
      return accepted({})
    },
  },
}
