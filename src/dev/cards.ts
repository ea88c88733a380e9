import spade1in1 from '#poker/customer_build_config/assets/images/core/cards/set_1/spade_1.png'
import heart13in1 from '#poker/customer_build_config/assets/images/core/cards/set_1/heart_13.png'
import diamond12in1 from '#poker/customer_build_config/assets/images/core/cards/set_1/diamond_12.png'
import club11in1 from '#poker/customer_build_config/assets/images/core/cards/set_1/club_11.png'
import heart10in1 from '#poker/customer_build_config/assets/images/core/cards/set_1/heart_10.png'
import spade1in2 from '#poker/customer_build_config/assets/images/core/cards/set_2/spade_1.png'
import heart13in2 from '#poker/customer_build_config/assets/images/core/cards/set_2/heart_13.png'
import diamond12in2 from '#poker/customer_build_config/assets/images/core/cards/set_2/diamond_12.png'
import club11in2 from '#poker/customer_build_config/assets/images/core/cards/set_2/club_11.png'
import heart10in2 from '#poker/customer_build_config/assets/images/core/cards/set_2/heart_10.png'
import spade1in3 from '#poker/customer_build_config/assets/images/core/cards/set_3/spade_1.png'
import heart13in3 from '#poker/customer_build_config/assets/images/core/cards/set_3/heart_13.png'
import diamond12in3 from '#poker/customer_build_config/assets/images/core/cards/set_3/diamond_12.png'
import club11in3 from '#poker/customer_build_config/assets/images/core/cards/set_3/club_11.png'
import heart10in3 from '#poker/customer_build_config/assets/images/core/cards/set_3/heart_10.png'
import spade1in4 from '#poker/customer_build_config/assets/images/core/cards/set_4/spade_1.png'
import heart13in4 from '#poker/customer_build_config/assets/images/core/cards/set_4/heart_13.png'
import diamond12in4 from '#poker/customer_build_config/assets/images/core/cards/set_4/diamond_12.png'
import club11in4 from '#poker/customer_build_config/assets/images/core/cards/set_4/club_11.png'
import heart10in4 from '#poker/customer_build_config/assets/images/core/cards/set_4/heart_10.png'

/** A few cards of each front, side by side. */
export const cards = {
  spade1in1,
  heart13in1,
  diamond12in1,
  club11in1,
  heart10in1,
  spade1in2,
  heart13in2,
  diamond12in2,
  club11in2,
  heart10in2,
  spade1in3,
  heart13in3,
  diamond12in3,
  club11in3,
  heart10in3,
  spade1in4,
  heart13in4,
  diamond12in4,
  club11in4,
  heart10in4,
}
