package android.os;
public class Build {
public Build() {  }
public static final String BRAND = null;
public static final String ID = null;
public static final String TYPE = null;
public static class VERSION {
public VERSION() {  }
public static final int SDK_INT = (int) Integer.parseInt("0");
}
public static class VERSION_CODES {
public VERSION_CODES() {  }
public static final int JELLY_BEAN_MR2 = (int) 18;
public static final int O = (int) 26;
public static final int Q = (int) 29;
public static final int R = (int) 30;
public static final int S = (int) 31;
public static final int TIRAMISU = (int) 33;
}
}
