// Gives templates the types of Vant's components.
import 'vant'
