package com.huawei.hms.common;
public class ApiException extends java.lang.Exception {
public ApiException() {  }
public int getStatusCode() { return 0; }
}
