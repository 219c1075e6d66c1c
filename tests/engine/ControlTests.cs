using System.Diagnostics;
using System.Numerics;
using Cinderlot.Engine.Ui;

namespace Cinderlot.Engine.Tests;

/// <summary>Tests the controls of the UI kit with simulated clicks, touches and key presses.</summary>
public sealed class ControlTests
{
    private readonly List<object> events = [];

    [Theory]
    [InlineData("craft", true, 1)]
    [InlineData("craft", false, 0)]
    [InlineData("locked", true, 0)]
    public void A_locked_button_ignores_clicks_but_other_click_handlers_of_its_object_receive_them(string name, bool groupOpen, int clicks)
    {
        using var test = TestStage.WithKitScene();
        var button = test.Get<Button>(name);
        ClickProbe beside = button.Owner.Add<ClickProbe>();
        button.OnClick.Add(() => events.Add("click"));
        button.GetInParents<CanvasGroup>()!.Interactable = groupOpen;

        test.Stage.Click(button);

        Assert.Equal(clicks, events.Count);
        Assert.Contains("click", beside.Calls);
    }

    [Fact]
    public void If_a_disabled_button_is_enabled_again_it_shows_the_colour_that_code_has_set()
    {
        using var test = TestStage.WithKitScene();
        var button = test.Get<Button>("craft");
        TextLabel label = button.GetInChildren<TextLabel>()!;
        label.Color = Color.Red;

        test.Stage.Input.PressPointer(button.ScreenPoint());
        test.Stage.RunFrames();
        Assert.Equal(("kit/button_primary_pressed", 6), (button.TargetImage!.OverrideSprite!.Name, button.Transform.Find("face")!.Shift.Y));

        button.Interactable = false;
        Assert.Equal(("kit/button_disabled", "85796A"), (button.TargetImage.OverrideSprite.Name, label.Color.ToHex()));

        button.Interactable = true;
        Assert.Equal(Color.Red, label.Color);
    }

    [Fact]
    public void The_price_on_a_disabled_button_fades_like_its_text()
    {
        using var test = TestStage.WithLayout("<PriceButton name='train' price='500' />");
        var button = test.Get<Button>("train");
        CanvasGroup price = button.GetInChildren<CanvasGroup>()!;

        foreach (bool open in (bool[])[false, true])
        {
            button.Interactable = open;
            Assert.Equal(open ? 1 : 0.45f, price.Alpha);
        }
    }

    [Theory]
    [InlineData("switch", false)]
    [InlineData("check", true)]
    public void A_toggle_raises_its_event_for_every_change_except_silent_ones(string name, bool afterClick)
    {
        using var test = TestStage.WithKitScene();
        var toggle = test.Get<Toggle>(name);
        toggle.OnValueChanged.Add(on => events.Add(on));

        test.Stage.Click(toggle);
        toggle.IsOn = afterClick;
        toggle.SetSilently(!afterClick);
        toggle.Select();
        test.Stage.Press(Key.Space);

        Assert.Equal([afterClick, afterClick], events);
    }

    [Fact]
    public void A_slider_can_be_moved_in_whole_steps()
    {
        using var test = TestStage.WithKitScene();
        var slider = test.Get<Slider>("slider");
        slider.WholeNumbers = true;
        slider.OnValueChanged.Add(value => events.Add(value));

        test.Stage.Drag(slider.ScreenPoint(0.5f), slider.ScreenPoint(1.5f), frames: 1);
        slider.Max = 4;

        Assert.Equal([5f, 10f], events);
        Assert.Equal(4, slider.Value);
        Assert.Equal(slider.ScreenPoint(1).X - 28, slider.Handle!.ScreenPoint().X, tolerance: 0.1);
    }

    [Theory]
    [InlineData(InputKind.Line, "lamp Left Left X", "laXmp")]
    [InlineData(InputKind.Line, "abe\u0301 Backspace Home Delete", "b")]
    [InlineData(InputKind.Line, "a😀b", "ab")] // Removes the emoji, because the game's fonts do not contain it
    [InlineData(InputKind.Line, "abc ^A ^C End ^V ^V", "abcabcab")]
    [InlineData(InputKind.Line, "abc +Left +Left x", "ax")]
    [InlineData(InputKind.Line, "a\tb Return c", "ab")]
    [InlineData(InputKind.Lines, "ab Return cd Up x", "abx\ncd")]
    [InlineData(InputKind.Integer, "-1a-2.3", "-123")]
    [InlineData(InputKind.Decimal, "1.2.3", "1.23")]
    public void An_input_field_accepts_only_characters_that_its_type_and_its_font_allow(InputKind kind, string script, string expected)
    {
        using var test = TestStage.WithKitScene();
        var input = test.Get<InputField>("input");
        input.Kind = kind;
        input.CharacterLimit = 8;

        test.Stage.Click(input);
        foreach (string step in script.Split(' '))
        {
            bool isKey = step.Length > 1 && Enum.IsDefined(typeof(Key), step.TrimStart('^', '+'));
            if (isKey) test.Stage.Press(Enum.Parse<Key>(step.TrimStart('^', '+')), shift: step[0] == '+', control: step[0] == '^');
            else test.Stage.Type(step);
        }

        Assert.Equal((expected, expected), (input.Text, input.Label!.Text));
    }

    [Fact]
    public void Pasting_a_long_text_is_fast()
    {
        using var test = TestStage.WithKitScene();
        var input = test.Get<InputField>("input");
        input.Kind = InputKind.Lines;
        test.Stage.Input.Clipboard.Text = string.Concat(Enumerable.Repeat("The engine coughed.\r\n", 20_000));
        test.Stage.Click(input);
        long start = Stopwatch.GetTimestamp();
        test.Stage.Press(Key.V, control: true);

        Assert.Equal(400_000, input.Text.Length);
        // Pasting normally takes less than a second, but a busy machine may be slower. If the field checked the whole text after each
        // letter, it would take minutes.
        Assert.InRange(Stopwatch.GetElapsedTime(start).TotalSeconds, 0, 60);
    }

    [Fact]
    public void Escape_restores_the_old_text_of_an_input_field()
    {
        using var test = TestStage.WithKitScene();
        var input = test.Get<InputField>("input");
        input.OnValueChanged.Add(text => events.Add($"changed {text}"));
        input.OnSubmit.Add(text => events.Add($"submit {text}"));
        input.OnFocusLost.Add(text => events.Add($"lost {text}"));

        input.SetSilently("b");
        test.Stage.Click(input.ScreenPoint(0.01f));
        test.Stage.Type("a");
        test.Stage.Press(Key.Return);
        test.Stage.Click(input);
        test.Stage.Type("c");
        test.Stage.Press(Key.Escape);
        Assert.False(test.Stage.Input.KeyWentDown(Key.Escape));

        test.Stage.Press(Key.Escape);
        Assert.True(test.Stage.Input.KeyWentDown(Key.Escape));
        Assert.Equal(["changed ab", "submit ab", "lost ab", "changed abc", "changed ab", "lost ab"], events);
    }

    [Fact]
    public void A_click_selects_an_option_of_a_dropdown_and_a_click_outside_closes_it()
    {
        using var test = TestStage.WithKitScene();
        var dropdown = test.Get<Dropdown>("dropdown");
        dropdown.OnValueChanged.Add(index => events.Add(index));
        test.Get<Button>("craft").OnClick.Add(() => events.Add("craft"));

        test.Stage.Click(dropdown);
        test.Stage.Click(dropdown.List!.GetAllInChildren<Button>()[2]);
        Assert.Equal(("Morse", false), (dropdown.Caption!.Text, dropdown.IsOpen));

        test.Stage.Click(dropdown);
        test.Stage.Click(test.Get<Button>("craft"));
        Assert.False(dropdown.IsOpen);
        Assert.Equal([2], events);
    }

    [Fact]
    public void The_arrow_keys_only_highlight_an_option_of_a_dropdown_until_Return_selects_it()
    {
        using var test = TestStage.WithKitScene();
        var dropdown = test.Get<Dropdown>("dropdown");
        dropdown.OnValueChanged.Add(index => events.Add(index));
        dropdown.Select();

        foreach (Key key in (Key[])[Key.Down, Key.Down, Key.Escape]) test.Stage.Press(key);
        Assert.Equal((0, false), (dropdown.Value, dropdown.IsOpen));

        foreach (Key key in (Key[])[Key.Down, Key.Down, Key.Down, Key.Up, Key.Return]) test.Stage.Press(key);
        Assert.Equal((1, false), (dropdown.Value, dropdown.IsOpen));
        Assert.Equal([1], events);
    }

    [Fact]
    public void A_click_on_the_scrollbar_of_an_open_dropdown_scrolls_its_list_without_closing_it()
    {
        using var test = TestStage.WithKitScene();
        var dropdown = test.Get<Dropdown>("dropdown");
        dropdown.Options = [.. Enumerable.Range(1, 30).Select(number => $"{number}")];
        test.Stage.Click(dropdown);
        test.Stage.RunFrames();

        test.Stage.Click(dropdown.List!.VerticalBar!.ScreenPoint(y: 0.02f));

        Assert.True(dropdown.IsOpen);
        Assert.Equal(0, dropdown.List.VerticalNormalizedPosition, tolerance: 0.001);
    }

    [Fact]
    public void A_list_can_be_dragged_by_one_of_its_buttons_without_clicking_the_button()
    {
        using var test = TestStage.WithKitScene();
        var list = test.Get<ScrollView>("pieces");
        var button = test.Get<Button>("craft");
        button.OnClick.Add(() => events.Add("click"));

        test.Stage.Drag(button.ScreenPoint(), button.ScreenPoint() + new Vector2(0, 300), frames: 6);
        Assert.InRange(list.VerticalNormalizedPosition, 0.2f, 0.8f);

        test.Stage.RunFor(3);
        Assert.Equal(0, list.VerticalNormalizedPosition, tolerance: 0.001);
        Assert.Equal(0, list.VerticalBar!.Value, tolerance: 0.001);
        Assert.Empty(events);
    }

    [Theory]
    [InlineData(1, 900, false)]
    [InlineData(1, 60, true)] // this list moves so slowly that the touch counts as a click on a row
    [InlineData(InputSystem.MouseId, 900, true)]
    public void A_touch_that_stops_a_fast_moving_list_does_not_click_a_row(int pointer, float speed, bool clicks)
    {
        using var test = TestStage.WithLayout("<List name='list' rect='0 0 500 300'><Button name='row' height='3000' text='A' /></List>");
        var list = test.Get<ScrollView>("list");
        test.Get<Button>("row").OnClick.Add(() => events.Add("click"));
        list.Velocity = new(0, speed);
        test.Stage.RunFrames();

        test.Stage.Input.PressPointer(list.ScreenPoint(), pointer);
        test.Stage.RunFrames();
        float place = list.Content!.AnchoredPosition.Y;
        test.Stage.RunFor(0.2);
        test.Stage.Input.ReleasePointer(list.ScreenPoint(), pointer);
        test.Stage.RunFor(0.2);

        Assert.True(place > 0);
        Assert.Equal((place, clicks), (list.Content.AnchoredPosition.Y, events.Count > 0));
    }

    [Fact]
    public void A_click_right_after_scrolling_with_the_wheel_hits_the_row_that_was_under_the_mouse()
    {
        using var test = TestStage.WithLayout(
            "<List name='list' rect='0 0 500 300'><Button name='row' height='120' text='A' /><Node height='3000' /></List>");
        var list = test.Get<ScrollView>("list");
        Button row = test.Get<Button>("row");
        row.OnClick.Add(() => events.Add("click"));
        Vector2 point = row.ScreenPoint();

        test.Stage.Input.MovePointer(point);
        test.Stage.Input.TurnWheel(new(0, -1));
        test.Stage.RunFrames();
        test.Stage.Input.PressPointer(point);
        test.Stage.RunFor(0.2);
        test.Stage.Input.ReleasePointer(point);
        test.Stage.RunFrames();

        Assert.True(list.Content!.AnchoredPosition.Y > 0);
        Assert.Equal(["click"], events);
    }

    [Fact]
    public void A_tooltip_opened_by_a_long_press_closes_when_the_list_is_dragged()
    {
        using var test = TestStage.WithLayout(
            "<List name='list' rect='0 0 500 300'><HitArea height='3000' Tooltip.text='Lamp' Tooltip.plate='kit/TooltipPlate' "
            + "Tooltip.answersHold='true' /></List>");
        Vector2 point = test.Get<ScrollView>("list").ScreenPoint();

        test.Stage.Input.PressPointer(point, 1);
        test.Stage.RunFor(0.6);
        Assert.Contains(test.Stage.Labels(), label => label.Text == "Lamp");

        test.Stage.Input.MovePointer(point + new Vector2(0, 50), 1);
        test.Stage.RunFrames();
        Assert.DoesNotContain(test.Stage.Labels(), label => label.Text == "Lamp");
    }

    [Fact]
    public void A_list_cannot_be_scrolled_beyond_its_ends_by_wheel_or_scrollbar()
    {
        using var test = TestStage.WithKitScene();
        var list = test.Get<ScrollView>("pieces");
        test.Stage.Input.MovePointer(list.ScreenPoint());

        foreach ((int notches, float expected) in new[] { (-1, 160f), (5, 0f) })
        {
            test.Stage.Input.TurnWheel(new(0, notches));
            test.Stage.RunFor(1);
            Assert.Equal(expected, list.Content!.AnchoredPosition.Y, tolerance: 0.1);
        }

        test.Stage.Drag(list.VerticalBar!.Handle!.ScreenPoint(), list.VerticalBar.ScreenPoint(y: -1));
        Assert.Equal(0, list.VerticalNormalizedPosition, tolerance: 0.001);
    }

    [Fact]
    public void A_list_reaches_the_requested_position_even_if_its_rows_are_added_later()
    {
        using var test = TestStage.WithLayout("<List name='list' rect='0 0 500 300'><Node name='row' height='100' /></List>");
        var list = test.Get<ScrollView>("list");
        Assert.False(list.VerticalBar!.Owner.Active);

        list.VerticalBar.Value = 0;
        test.Stage.RunFrames();
        for (int i = 0; i < 9; i++) test["row"].Copy(list.Content).Name = $"row{i}";
        test.Stage.RunFrames();

        Assert.Equal("0 188 472 100", test.BoxOf("row8"));
        Assert.True(list.VerticalBar.Owner.Active);
    }

    [Fact]
    public void A_button_without_text_shows_a_tooltip_with_its_name_when_the_mouse_rests_on_it()
    {
        using var test = TestStage.WithKitScene();
        bool IsShown() => test.Stage.Scenes.Loaded[0].GetAll<TextLabel>().Exists(label => label.Text == "Settings");

        test.Stage.Input.MovePointer(test.Get<Button>("settings").ScreenPoint());
        test.Stage.RunFor(0.4);
        Assert.False(IsShown());

        test.Stage.RunFor(0.2);
        Assert.True(IsShown());

        test.Stage.Input.MovePointer(InputSystem.Nowhere);
        test.Stage.RunFrames();
        Assert.False(IsShown());
    }
}
