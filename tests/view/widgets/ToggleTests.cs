using Brassfold.Cinderlot.ViewModel.Tavern;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Widgets;

public sealed class ToggleTests
{
    [Fact]
    public void A_checkbox_in_the_hero_filter_changes_only_after_the_filter_has_accepted_the_click()
    {
        using var test = new TestWindow("FilterCheckbox", _ => { });
        CheckboxButton box = test.Stage.Views<CheckboxButton>().Single();
        Image tick = box.GetAllInChildren<Image>()[^1];
        var filter = Substitute.For<ITavernFilterViewModel>();
        var isOn = new ModelItem<bool>(false);
        box.Startup(RarityEnum.Epic, isOn, filter);

        test.Stage.Click(box);
        filter.Received(1).FiltersByRarityClick(RarityEnum.Epic);
        Assert.False(tick.Enabled);

        isOn.Set(true);
        test.Stage.RunFrames();
        test.Stage.Picture("filter-box");
        Assert.True(tick.Enabled);
    }

    [Fact]
    public void A_tab_plays_a_sound_only_when_the_player_clicks_it()
    {
        using var test = new TestWindow("Tabs", _ => { });
        var tab = SceneObject.WithRect("tab", test.Stage.Views<Image>().Single().Transform).Add<CategoryToggleButton>();
        var isOpen = new ModelItem<bool>(true);
        tab.Initialize(isOpen, open: () => isOpen.Set(true), test.Sounds);
        isOpen.Set(false);
        test.Stage.RunFrames();
        Assert.Empty(test.Sounds.ReceivedCalls());

        AdvancedButton press = tab.Get<AdvancedButton>()!;
        tab.OnPointerClick(null);
        press.OnPointerClick(null);

        Assert.True(isOpen.Value);
        test.Sounds.Received(1).RaiseEvent(press, "play_downtown_tab_onclick_success");
    }

    [Fact]
    public void The_text_on_a_switch_is_in_the_language_of_the_player()
    {
        using var test = new TestWindow("TextToggleButton", _ => { });
        ToggleButton toggle = test.Stage.Views<ToggleButton>().Single();
        var isOn = new ModelItem<bool>(false);
        toggle.Initialize(isOn);

        isOn.Set(true);
        test.SetLanguage("Russian");

        TextLabel shown = Assert.Single(toggle.GetAllInChildren<TextLabel>(), label => label.Enabled);
        Assert.Equal(test.Get<ILocalization>().GetText("texttogglebutton_on"), shown.Text);
    }
}
