using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Cinderlot.Client.View.Tests.Toasts;

public sealed class ToastTests
{
    [Fact]
    public void Toasts_follow_one_another_speak_the_current_language_and_free_their_caller()
    {
        using var bench = new WindowBench("Toasts", bind =>
        {
            bind.Bind<CommonToastSenderModel>().AsAllContracts();
            bind.Bind<ToastNotificationsViewModel>().AsAllContracts();
        });
        var toasts = bench.Get<IToastNotificationsViewModelInternal>();

        toasts.AddNotStackableToast("close", this);
        toasts.AddNotStackableToast("close", this);
        toasts.AddToast("ok");
        bench.Stage.Picture("toast");
        bench.Speak("Russian");
        Assert.Equal(["Закрыть"], bench.Stage.Texts());

        bench.Stage.RunFor(0.7);
        Assert.Equal(2, bench.Stage.Texts().Length);

        bench.Stage.RunFor(1.2);
        Assert.Empty(bench.Stage.Texts());
        toasts.AddNotStackableToast("close", this);
        bench.Stage.RunFrames(2);
        Assert.Single(bench.Stage.Texts());
    }
}
