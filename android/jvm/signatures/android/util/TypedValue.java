package android.util;
public class TypedValue {
public TypedValue() {  }
public final float getFloat() { return 0; }
public static final int TYPE_STRING = (int) 3;
public int data;
public int density;
public CharSequence string;
public int type;
}
