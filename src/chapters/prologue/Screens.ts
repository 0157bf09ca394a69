import './OpeningViewNew';
