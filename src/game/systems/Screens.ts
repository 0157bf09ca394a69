/** The screens of the items. */
import './ItemDetailPopupView';
import './ItemDetailsView';
