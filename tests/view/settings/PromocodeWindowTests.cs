using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Promocode;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.View.Promocode;
using Cinderlot.Client.View.Tests.Downtown;
using Microsoft.Extensions.Time.Testing;

namespace Cinderlot.Client.View.Tests.Settings;

public sealed class PromocodeWindowTests : IDisposable
{
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(3);

    // The real clock of the host could advance beyond the pause between two codes on a slow computer.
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
    public void A_code_can_be_typed_immediately_and_the_result_is_shown_but_the_next_code_must_wait()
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
    public void The_button_is_enabled_only_after_typing_and_a_used_code_is_cleared()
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
    public void Escape_closes_the_window_and_its_text_is_reset_when_it_opens_again()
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
