import { benchTable } from './bench/table'

/** What a message costs at the table. */
async function main() {
  await benchTable()
}
void main()
