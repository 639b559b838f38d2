package com.getcapacitor.android;
public final class R {
R() {  }
public static final class id {
id() {  }
public static int webview = (int) Integer.parseInt("0");
}
public static final class layout {
layout() {  }
public static int capacitor_bridge_layout_main = (int) Integer.parseInt("0");
public static int no_webview = (int) Integer.parseInt("0");
}
public static final class style {
style() {  }
public static int AppTheme_NoActionBar = (int) Integer.parseInt("0");
}
}
