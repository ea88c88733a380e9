import crossEye from '../assets/images/login/crossEye.png'
import eye from '../assets/images/login/eye.png'
import password from '../assets/images/login/password.png'

/** Icons of the password field. */
export const LOGIN_IMAGES = { password, eye, crossEye }
