package android.webkit;
public abstract class WebHistoryItem implements java.lang.Cloneable {
public WebHistoryItem() {  }
protected abstract android.webkit.WebHistoryItem clone();
public abstract android.graphics.Bitmap getFavicon();
public abstract String getOriginalUrl();
public abstract String getTitle();
public abstract String getUrl();
}
