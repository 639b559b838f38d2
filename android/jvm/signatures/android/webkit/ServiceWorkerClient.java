package android.webkit;
public class ServiceWorkerClient {
public ServiceWorkerClient() {  }
public android.webkit.WebResourceResponse shouldInterceptRequest(android.webkit.WebResourceRequest p0) { return null; }
}
