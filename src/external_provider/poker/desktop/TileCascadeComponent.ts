/** Lays the table windows of desktop builds side by side; a phone has none. */
export class TileCascadeComponent {
  setOpener(): void {}
}

export const tileCascadeComponent = new TileCascadeComponent()
