using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Promocode;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.View.Promocode;
using Cinderlot.Client.View.Tests.Town;
using Microsoft.Extensions.Time.Testing;

namespace Cinderlot.Client.View.Tests.Settings;

public sealed class PromocodeWindowTests : IDisposable
{
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(3);

    // The test uses a fake clock. On a slow computer, the required pause between two codes could already be over with the real one.
    private readonly FakeTimeProvider clock = new(DateTimeOffset.UnixEpoch.AddYears(50));
    private readonly TestClient game;

    public PromocodeWindowTests()
    {
        game = TestClient.Watch(
            seed => seed.Veteran(), null, Installer.Of(last => last.Bind<PromocodeModel>().AsAllContracts().WithArgument("clock", clock)));
        clock.Advance(2 * Pause);
        game.TapImage("cog");
        Stage.Tap("settings_promo_button");
    }

    private Stage Stage => game.Stage;

    private Button Apply => Stage.Views<PromocodeView>().Single().GetAllInChildren<Button>().Last();

    private InputField Field => Stage.Views<InputField>().Single(input => input.IsShown());

    [Fact]
    public void The_player_must_wait_a_moment_before_entering_another_promo_code()
    {
        Send("");
        AssertSays("promocodes_label_wait");

        Send("LAMP-OIL-31");
        Stage.Picture("promo-code");
        AssertSays("promocodes_label_notexist");
        Stage.Type("2");
        AssertSays("promocodes_label_wait");

        clock.Advance(Pause - TimeSpan.FromMilliseconds(1));
        Send("NOTLATE");
        Assert.IsAssignableFrom<IPromocodeState>(game.Window);

        clock.Advance(TimeSpan.FromMilliseconds(2));
        Send("NOTLATE");
        Assert.IsType<RewardState>(game.Window);
        Assert.False(Field.IsFocused);
    }

    [Fact]
    public void The_button_for_a_promo_code_is_enabled_only_after_the_player_has_typed_something()
    {
        Assert.False(Apply.IsInteractable);
        Stage.Type("NOTLATE");
        Stage.RunFrames();
        Assert.True(Apply.IsInteractable);

        Stage.Press(Key.Return);
        game.Settle();
        Assert.Equal("", Stage.Views<PromocodeView>().Single().GetAllInChildren<InputField>().Single().Text);
        Assert.False(Apply.IsInteractable);
    }

    [Fact]
    public void When_the_promo_code_window_opens_again_it_no_longer_shows_the_result_of_the_last_code()
    {
        Send("LAMP-OIL-31");

        Stage.Press(Key.Escape);
        Stage.RunFor(0.2);
        Assert.IsType<SettingsState>(game.Window);

        Stage.Tap("settings_promo_button");
        AssertSays("promocodes_label_wait");
    }

    public void Dispose() => game.Dispose();

    private void Send(string code)
    {
        Field.Text = "";
        Stage.Type(code);
        Stage.Press(Key.Return);
        game.Settle();
    }

    private void AssertSays(string key) =>
        Assert.Contains(game.Get<ILocalization>().GetText(key), Stage.Views<PromocodeView>().Single().Words());
}
