package android.webkit;
public abstract class WebBackForwardList implements java.lang.Cloneable, java.io.Serializable {
public WebBackForwardList() {  }
protected abstract android.webkit.WebBackForwardList clone();
public abstract int getCurrentIndex();
public abstract android.webkit.WebHistoryItem getCurrentItem();
public abstract android.webkit.WebHistoryItem getItemAtIndex(int p0);
public abstract int getSize();
}
