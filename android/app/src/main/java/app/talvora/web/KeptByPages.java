package app.talvora.web;

import android.annotation.SuppressLint;
import android.content.Context;
import android.webkit.WebView;
import android.webkit.WebViewClient;
import java.util.ArrayDeque;
import java.util.Collection;
import java.util.Deque;

/**
 * Empties what pages have stored by "localStorage". Android deletes that for all sites at once or for none, the app's own page
 * among them. So a page of each site's origin, which nobody sees and which comes from here, empties its own.
 */
final class KeptByPages extends WebViewClient {

    private static final String PAGE = "<script>localStorage.clear()</script>";

    private final WebView web;
    private final Deque<String> origins;
    private final Runnable whenDone;

    @SuppressLint("SetJavaScriptEnabled")
    KeptByPages(Context context, Collection<String> origins, Runnable whenDone) {
        this.origins = new ArrayDeque<>(origins);
        this.whenDone = whenDone;
        web = new WebView(context);
        web.getSettings().setJavaScriptEnabled(true);
        web.getSettings().setDomStorageEnabled(true);
        web.setWebViewClient(this);
    }

    void clear() {
        String origin = origins.poll();
        if (origin != null) {
            web.loadDataWithBaseURL(origin, PAGE, "text/html", "utf-8", null);
            return;
        }
        // All web views have the same cache. The app's own page comes with the package and needs none.
        web.clearCache(true);
        web.destroy();
        whenDone.run();
    }

    @Override
    public void onPageFinished(WebView view, String url) {
        clear();
    }
}
