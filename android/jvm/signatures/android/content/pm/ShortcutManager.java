package android.content.pm;
public class ShortcutManager {
ShortcutManager() {  }
public boolean setDynamicShortcuts(java.util.List<android.content.pm.ShortcutInfo> p0) { return false; }
}
