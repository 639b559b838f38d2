(() => {
  const DISTANCE = 200;
  let start = 0;
  let isRefreshing = false;
  const move = async (event) => {
    const isAtTop = (document.scrollingElement ?? document.documentElement).scrollTop === 0;
    if (isRefreshing || !isAtTop || event.touches[0].clientY - start <= DISTANCE) return;
    if (event.cancelable) event.preventDefault();
    isRefreshing = true;
    try {
      await window.appWebView.callHandler("pullToRefresh");
    } catch (error) {
      console.error("Refresh failed", error);
    }
    isRefreshing = false;
  };
  try {
    document.addEventListener("touchstart", (event) => {
      start = event.touches[0].clientY;
    });
    document.addEventListener("touchmove", move, { passive: false });
  } catch (error) {
    console.error("Error in injected JavaScript:", error);
  }
})();
