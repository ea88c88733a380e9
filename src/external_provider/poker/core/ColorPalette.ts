/**
 * Raw colour values. Except for `accents`, views use `ColorPalettesProvider` instead, which names colours by their
 * role.
 */
export const ColorPalette = {
  themed_colors: {
    base_colors: {
      bg_primary: '#0D0913',
      bg_secondary: '#160B27',
      side_panel: '#120C1A',
      highlight: '#671992',
      category_button: '#2A1F3D',
      row_bg: '#1C142A',
      row_hover_bg: '#261B38',
      row_highlight_bg: '#4D3670',
      header: '#1B1327',
      row_border: '#2B203D',
      home_bg: '#0D0913',
      search_bg: '#2A1F3D',
      tooltip: '#33254A',
      border: '#4A3768',
    },
    popup_colors: {
      bg_primary: '#1A1226',
      bg_secondary: '#261B38',
      header: 'transparent',
      opacity_bg: '#0E0E0E99',
      shadow_bg: '#00000080',
      shadow: '#000000',
      border: '#4A3768',
      highlight: '#671992',
      category_button: '#2D2140',
      row_bg: '#211731',
      row_hover_bg: '#2B1F40',
      row_highlight_bg: '#4D3670',
      button_primary: '#671992',
      button_secondary: '#3B2B55',
      button_cancel: '#4B4458',
    },
    text_colors: {
      text_primary: '#FFFFFF',
      text_secondary: '#D2D2D2',
      category_text: '#D2D2D2',
      balance_text: '#E0A955',
      highlight_text: '#671992',
      error_text: '#FB3C3C',
    },
  },
  default_colors: {
    footer_btn: {
      fold: '#B52E2E',
      fold_hover: '#C52E2E',
      call: '#1A944D',
      call_hover: '#027D4E',
      check: '#20986A',
      raise: '#CE6203',
      raise_hover: '#C27115',
      join: '#039953',
    },
    playerSeat: {
      blind_btn: '#018FCC',
      blind_btn_border: '#018FCC',
      sb_blind_btn: '#006EB7',
      sb_blind_btn_border: '#0083DB',
      bb_blind_btn: '#7700B7',
      bb_blind_btn_border: '#9B06EA',
      dealer_btn: '#F1782F',
      dealer_txt: '#2D2A2A',
      call_btn: '#00B71B',
      call_btn_border: '#00CD1F',
      check_btn: '#00B793',
      check_btn_border: '#00DAAF',
      raise_btn: '#B75F00',
      raise_btn_border: '#DD7200',
      fold_btn: '#B73400',
      fold_btn_border: '#DB3E00',
      all_in_btn: '#B79000',
      all_in_btn_border: '#DDA200',
    },
    /** One colour for each hand rank, from high card to royal flush. */
    handstrength: [
      '#E98D59',
      '#E9A759',
      '#E9B859',
      '#E9C959',
      '#E6E959',
      '#BBE959',
      '#98E959',
      '#6DE959',
      '#59E979',
      '#59E9A4',
    ],
    tournament_status: {
      announced_btn: '#179EB4',
      register_btn: '#00A156',
      started_btn: '#D7882F',
      finished_btn: '#E33330',
      cancelled_btn: '#646464',
      late_reg_btn: '#D7882F',
      registered_btn: '#1E714A',
      paused_btn: '#BD4749',
      default_btn: '#00A156',
    },
    /**
     * Colours for notes about players. The server stores these strings, so don't change them. The first stands for "no
     * colour".
     */
    border_colors: [
      { 1: 'transparent' },
      { 2: '#BB4562' },
      { 3: '#EB9B22' },
      { 4: '#E4E913' },
      { 5: '#C92B85' },
      { 6: '#1569BF' },
      { 7: '#19C4C0' },
      { 8: '#1F8E38' },
    ] as readonly Readonly<Record<number, string>>[],
  },
  /** Accent colours that styles use directly, without `ColorPalettesProvider`. */
  accents: {
    /** Light background for purple text. */
    tint: '#DDCBEF',
    lilac: '#C79BE3',
    /** Outline of focused elements, and of purple surfaces on a dark background. */
    line: '#9A4FC9',
    /** The glow above the action buttons during the player's turn, and the first colour of the turn timer's ring. */
    turn: '#3DF0B0',
  },
}
