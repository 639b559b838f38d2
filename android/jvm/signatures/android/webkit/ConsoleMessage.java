package android.webkit;
public class ConsoleMessage {
public ConsoleMessage(String p0, String p1, int p2, android.webkit.ConsoleMessage.MessageLevel p3) {  }
public int lineNumber() { return 0; }
public String message() { return null; }
public android.webkit.ConsoleMessage.MessageLevel messageLevel() { return null; }
public String sourceId() { return null; }
public enum MessageLevel {
DEBUG, ERROR, LOG, TIP, WARNING;
}
}
