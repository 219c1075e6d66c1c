using NSubstitute;

namespace Cinderlot.Client.View.Tests.Buttons;

public sealed class ButtonTests : IDisposable
{
    private readonly TestWindow test = new("kit/Button", _ => { });

    private Stage Stage => test.Stage;

    private Button Button => Stage.Views<Button>().Single();

    [Fact]
    public void If_a_click_disables_its_button_the_next_click_plays_the_error_sound()
    {
        int refusals = 0;
        AdvancedButton button = Button.Owner.Add<AdvancedButton>();
        button.Setup(() => button.Interactable = false, () => refusals++, test.Sounds, new ButtonStateSounds("yes", "no"));

        Stage.Click(Button);
        Stage.Click(Button);

        Assert.Equal(["yes", "no"], test.Sounds.ReceivedCalls().Select(call => call.GetArguments()[1]));
        Assert.Equal(1, refusals);
    }

    [Fact]
    public void A_button_flashes_briefly_after_an_accepted_click_but_not_after_a_rejected_one()
    {
        AdvancedButton button = Button.Owner.Add<AdvancedButton>();
        button.Setup(() => button.Interactable = false, test.Sounds);
        bool Flashes() => Stage.Views<Image>().Any(image => image.Enabled && image.Material?.Shader == Shader.White);

        Stage.Click(Button);
        Assert.True(Flashes());

        Stage.RunFor(0.3);
        Stage.Click(Button);
        Assert.False(Flashes());
    }

    [Fact]
    public void Holding_a_plus_button_repeats_the_click_until_the_button_is_disabled()
    {
        int steps = 0;
        ContinuesButton stepper = Button.Owner.Add<ContinuesButton>();
        stepper.OnPress += () => stepper.Interactable = ++steps < 20;

        Stage.Input.PressPointer(Button.ScreenPoint());
        Stage.RunFor(0.5);
        Assert.Equal(1, steps);

        Stage.RunFor(2);
        Assert.Equal(20, steps);
    }

    public void Dispose() => test.Dispose();
}
