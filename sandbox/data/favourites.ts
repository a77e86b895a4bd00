import { dateText } from '../format.ts'

export type Favourite = Readonly<{
  FavouriteId: string
  /** Without it, there is no receipt to open. */
  TransactionId?: string
  Service: string
  ToName: string
  Amount: number
  CreatedDate: string
  TransactionStatus: string
}>

const favourite = (FavouriteId: string, Service: string, ToName: string, Amount: number, day: number): Favourite => ({
  FavouriteId,
  Service,
  ToName,
  Amount,
  CreatedDate: dateText(new Date(2026, 0, day, 9, 30)),
  TransactionStatus: 'Success',
})

/** What every user of a new sandbox has marked as a favourite. The bank's ids may hold anything. */
export const sampleFavourites = [
  favourite('F/1', 'Send money', 'Hla Hla', -1500, 5),
  favourite('F/2', 'Top-up', '09250000002', -1000, 9),
  favourite('F/3', 'Send money', 'Min Thu', -20_000, 12),
]
