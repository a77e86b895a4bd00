package com.vlmpay;

import android.content.Context;
import com.facebook.react.modules.network.OkHttpClientProvider;
import java.io.File;
import java.io.IOException;
import okhttp3.Cache;
import okhttp3.MediaType;
import okhttp3.Request;
import okhttp3.RequestBody;
import okio.BufferedSink;

/**
 * A request body that is sent only once. If a connection breaks, Android's client would repeat the request by itself,
 * and a payment that had reached the bank would be made twice.
 */
public final class SentOnce extends RequestBody {
  private final RequestBody body;

  private SentOnce(RequestBody body) {
    this.body = body;
  }

  /** Applies to all requests of the app from now on. */
  public static void always(Context context) {
    // Pages that haven't changed aren't loaded again. All clients share one cache: two would damage each other's files.
    Cache cache = new Cache(new File(context.getCacheDir(), "http-cache"), 10 << 20);
    OkHttpClientProvider.setOkHttpClientFactory(
        () ->
            OkHttpClientProvider.createClientBuilder()
                .cache(cache)
                .addInterceptor(chain -> chain.proceed(once(withoutCache(chain.request()))))
                .build());
  }

  /**
   * Data of a user isn't stored on the phone, even if the bank's headers allow it. That includes pictures.
   */
  private static Request withoutCache(Request request) {
    boolean isForEverybody = request.url().encodedPath().contains("/cms/");
    return isForEverybody ? request : request.newBuilder().header("Cache-Control", "no-store").build();
  }

  private static Request once(Request request) {
    RequestBody body = request.body();
    return body == null ? request : request.newBuilder().method(request.method(), new SentOnce(body)).build();
  }

  @Override
  public boolean isOneShot() {
    return true;
  }

  @Override
  public MediaType contentType() {
    return body.contentType();
  }

  @Override
  public long contentLength() throws IOException {
    return body.contentLength();
  }

  @Override
  public void writeTo(BufferedSink sink) throws IOException {
    body.writeTo(sink);
  }
}
