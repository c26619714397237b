// Tells templates the types of the kit's controls.
import 'vant'
