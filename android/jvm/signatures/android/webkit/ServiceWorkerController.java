package android.webkit;
public abstract class ServiceWorkerController {
public ServiceWorkerController() {  }
public static android.webkit.ServiceWorkerController getInstance() { return null; }
public abstract void setServiceWorkerClient(android.webkit.ServiceWorkerClient p0);
}
