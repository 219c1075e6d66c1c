using Brassfold.Cinderlot.ViewModel.ToastNotifications;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Toasts;

public sealed class ToastTests : IDisposable
{
    private readonly TestWindow test = new("Toasts", bind =>
    {
        bind.Bind<CommonToastSenderModel>().AsAllContracts();
        bind.Bind<ToastNotificationsViewModel>().AsAllContracts();
        bind.BindInstance(Substitute.For<IReadOnlyNestedStateMachine>());
    });

    public void Dispose() => test.Dispose();

    [Theory]
    [InlineData("map_nofuel_text_noway", "bad")]
    [InlineData("warehouse_recycleresult", "good")]
    [InlineData("auto_control_wait", "info")]
    public void The_colour_of_a_toast_message_depends_on_its_type(string key, string kind)
    {
        test.Get<ICommonToastSender>().Send(key, ResourceEnum.Scrap, 60);
        test.Stage.Picture($"toast-{kind}");

        Assert.EndsWith(kind, test.Stage.Views<Image>().First(image => image.IsShown()).Sprite!.Name);
    }

    [Theory]
    [InlineData(0.5, true)]
    [InlineData(1.3, false)]
    public void When_another_window_opens_a_toast_message_disappears_unless_it_has_just_appeared(double age, bool stays)
    {
        test.Get<IToastNotificationsViewModelInternal>().AddToast("ok");
        test.Stage.RunFor(age);

        test.Get<IReadOnlyNestedStateMachine>().OnLayerChange += Raise.Event<LayerChangeDelegate>(0, 1, typeof(object));
        test.Stage.RunFor(0.95);

        Assert.Equal(stays, test.Stage.Texts().Length > 0);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_toast_message_does_not_cover_the_title_of_a_window(bool isThere)
    {
        if (isThere) OpenWindow();
        test.Get<IToastNotificationsViewModelInternal>().AddToast("map_nofuel_text_noway");
        test.Stage.RunFor(0.3);
        if (!isThere) OpenWindow();
        test.Stage.RunFor(0.5);
        test.Stage.Picture($"toast-over-window-{isThere}");

        RectTransform toast = test.Stage.Views<ToastNotification>().Single(each => each.IsShown()).RectTransform;
        Assert.False(toast.Overlaps(test.Stage.Views<WindowTitle>().Single().Bar));

        void OpenWindow()
        {
            test.Stage.Resources.Open("Window");
            WindowTitle title = test.Stage.Views<WindowTitle>().Single();
            title.Get<TextLabel>()!.Text = "Brew fuel";
            ((RectTransform)title.Bar.Parent!).SetSize(Axis.Vertical, 1052);
        }
    }

    [Fact]
    public void Several_toast_messages_are_shown_one_after_another()
    {
        var toasts = test.Get<IToastNotificationsViewModelInternal>();

        toasts.AddNotStackableToast("close", this);
        toasts.AddNotStackableToast("close", this);
        toasts.AddToast("ok");
        test.Stage.RunFor(0.2);
        test.SetLanguage("Russian");
        Assert.Equal(["Закрыть"], test.Stage.Texts());

        test.Stage.RunFor(0.7);
        Assert.Equal(2, test.Stage.Texts().Length);

        test.Stage.RunFor(0.7);
        Assert.Equal(["Хорошо"], test.Stage.Texts());

        toasts.AddNotStackableToast("back", this);
        toasts.AddNotStackableToast("close", this);
        test.Stage.RunFor(0.2);
        test.Stage.Picture("toast-replaced");
        Assert.Contains("Назад", test.Stage.Texts());

        test.Stage.RunFor(5);
        Assert.Empty(test.Stage.Texts());
        toasts.AddNotStackableToast("close", this);
        test.Stage.RunFrames(2);
        Assert.Single(test.Stage.Texts());
    }

    [Theory]
    [InlineData("ok", false)]
    [InlineData("expedition_merclist_algorithm_less_mainteam", true)]
    public void A_long_toast_message_stays_longer(string key, bool isLong)
    {
        test.Get<IToastNotificationsViewModelInternal>().AddToast(key);
        test.Stage.RunFor(3.3);

        Assert.Equal(isLong, test.Stage.Texts().Length > 0);
    }

    [Fact]
    public void A_text_with_a_wrong_placeholder_does_not_stop_the_toast_messages_after_it()
    {
        var toasts = test.Get<IToastNotificationsViewModelInternal>();
        toasts.AddToast("upgrade_bar_done"); // requires an argument
        toasts.AddToast("ok");
        test.Stage.RunFor(1.5);

        Assert.Contains("OK", test.Stage.Texts());
    }
}
