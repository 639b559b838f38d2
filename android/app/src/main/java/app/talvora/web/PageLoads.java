package app.talvora.web;

import android.webkit.WebViewClient;
import com.getcapacitor.JSObject;

/**
 * Tells of a page's loads in their order: a document is there, its progress, its end. Android tells the same in an order that
 * differs with the version of the web view, some of it twice, and some of loads that have come to nothing.
 */
final class PageLoads {

    interface Listener {
        void hear(String event, JSObject detail);
    }

    private final Listener listener;
    private String url = "";
    private int index = -1;
    /** Whether the app has been told of the document that is still loading. */
    private boolean isTold;
    /** Why the document couldn't be loaded; null for one that is there. */
    private String failure;
    /** The status with which the server has failed to make the document that is about to come. */
    private int refusal;

    PageLoads(Listener listener) {
        this.listener = listener;
    }

    /** Tells that a new document is there. */
    void begin(String url, int index) {
        isTold = true;
        failure = null;
        listener.hear("onLoadStart", new JSObject().put("url", url));
        move(url, index);
    }

    /** Tells that the address has changed, perhaps within a document. */
    void move(String url, int index) {
        if (url.equals(this.url) && index == this.index) return;
        this.url = url;
        this.index = index;
        listener.hear("onAddressChange", new JSObject().put("url", url).put("historyIndex", index));
    }

    void progress(int percent) {
        if (isTold) listener.hear("onProgress", new JSObject().put("percent", percent));
    }

    /** Tells that the document couldn't be loaded. What is shown in its place is the web view's own. */
    void fail(String url, int index, String type, String description) {
        if (!isTold) begin(url, index);
        failure = type;
        listener.hear("onLoadError", new JSObject().put("type", type).put("description", description));
    }

    /** Whether people don't see the page that they have asked for last. */
    boolean isLost() {
        return failure != null;
    }

    /** Whether the request for that page has never left the phone: it has found no network, or nobody of that name. */
    boolean isUnsent() {
        return String.valueOf(WebViewClient.ERROR_HOST_LOOKUP).equals(failure);
    }

    /** Notes that what comes is no page for people. That is told once it is there: until then, it is a new one. */
    void refuse(int status) {
        refusal = status;
    }

    void finish(String url, int index) {
        if (!isTold) {
            if (refusal == 0 && url.equals(this.url) && index == this.index) return;
            // A document in which no script runs can't tell of itself.
            begin(url, index);
        }
        if (refusal != 0) fail(url, index, "HTTP " + refusal, "");
        refusal = 0;
        progress(100);
        isTold = false;
        listener.hear("onLoadStop", new JSObject());
    }
}
