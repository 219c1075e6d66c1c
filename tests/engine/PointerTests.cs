using System.Numerics;
using Cinderlot.Engine.Ui;

namespace Cinderlot.Engine.Tests;

public sealed class PointerTests
{
    [Theory]
    [InlineData("", "", "top under")]
    [InlineData("", "color='clear'", "top under")]
    [InlineData("", "enabled='false'", "under")]
    [InlineData("", "hitTarget='false'", "under")]
    [InlineData("Canvas.enabled='false'", "", "under")]
    [InlineData("Canvas.sortingOrder='-1'", "", "under top")]
    [InlineData("CanvasGroup.alpha='0'", "", "top under")]
    [InlineData("CanvasGroup.blocksHits='false'", "with='Canvas CanvasGroup'", "under")]
    [InlineData("with='RectMask' width='10' left='0'", "", "under")]
    [InlineData("", "rect='0 0 40 40'", "under")]
    [InlineData("", "rect='0 0 40 40' minHitSize='88'", "top under")]
    [InlineData("", "sprite='town/bar' rect='0 0 679 408' alphaHitThreshold='1'", "under")]
    [InlineData("", "sprite='town/bar' rect='-150 -200 679 408' alphaHitThreshold='1'", "top under")]
    public void A_click_hits_only_the_topmost_visible_hit_targets(string parent, string image, string expected)
    {
        using var test = TestStage.WithLayout(
            $"<HitArea name='under'><Node {parent}><Image name='top' style='target' {image} /></Node></HitArea>",
            ("layouts/more.xml", "<Styles><Style name='target' hitTarget='true' rect='0 0 100 100' /></Styles>"));

        Assert.Equal(expected, string.Join(' ', test.Stage.Input.HitTestAll(TestStage.At(50, 50)).Select(hit => hit.Name)));
    }

    [Fact]
    public void A_destroyed_object_can_no_longer_be_clicked_in_the_same_frame()
    {
        using var test = TestStage.WithLayout("<HitArea name='under'><HitArea name='top' /></HitArea>");
        Vector2 point = test["top"].Transform.ScreenPoint();
        Assert.Equal("top", test.Stage.Input.HitTest(point)?.Owner.Name);

        test["top"].Destroy();

        Assert.Equal("under", test.Stage.Input.HitTest(point)?.Owner.Name);
    }

    [Theory]
    [InlineData("", "", 52, "down up click")]
    [InlineData("", "", 300, "down exit up")]
    [InlineData("with='DragProbe'", "", 90, "down up begin end")]
    [InlineData("", "DragProbe", 90, "down begin up click-while-dragging end")]
    public void A_click_counts_only_if_the_pointer_is_pressed_and_released_on_the_same_object(
        string parent, string beside, float releaseX, string expected)
    {
        using var test = TestStage.WithLayout(
            $"<Node {parent}><Node name='probe' with='ClickProbe {beside}' rect='0 0 100 100'><HitArea /></Node></Node>");
        List<string> calls = test.Get<ClickProbe>("probe").Calls;
        test["probe"].GetInParents<DragProbe>()?.Calls = calls;

        test.Stage.Drag(TestStage.At(50, 50), TestStage.At(releaseX, 50));

        Assert.Equal(expected, string.Join(' ', calls));
    }

    [Fact]
    public void A_tooltip_that_appears_under_a_resting_mouse_stays_hidden_until_the_mouse_moves()
    {
        using var test = TestStage.WithLayout(
            """
            <Node>
              <Button name='start' rect='0 0 99 99' text='Go' />
              <IconButton name='help' tip='Help' rect='0 0 99 99' active='false' />
            </Node>
            """);
        test.Stage.Click(TestStage.At(50, 50));
        test["start"].SetActive(false);
        test["help"].SetActive(true);
        test.Stage.RunFor(2);
        Assert.DoesNotContain(test.Stage.Labels(), label => label.Text == "Help");

        test.Stage.Input.MovePointer(TestStage.At(80, 80));
        test.Stage.RunFor(0.6);
        Assert.Contains(test.Stage.Labels(), label => label.Text == "Help");
    }

    [Theory]
    [InlineData(InputSystem.MouseId)]
    [InlineData(1)]
    public void If_a_window_covers_a_pressed_object_the_object_receives_an_exit_event(int pointer)
    {
        using var test = TestStage.WithLayout(
            "<Node><Node name='probe' with='ClickProbe'><HitArea /></Node><HitArea name='window' active='false' /></Node>");
        test.Stage.Input.PressPointer(TestStage.At(50, 50), pointer);
        test.Stage.RunFrames(2);
        test["window"].SetActive(true);
        test.Stage.RunFrames(2);

        Assert.Equal("down exit", string.Join(' ', test.Get<ClickProbe>("probe").Calls));
    }

    [Fact]
    public void A_right_click_reaches_the_handler_of_the_context_menu_and_does_not_press_a_button()
    {
        using var test =
            TestStage.WithLayout("<Node name='sheet' with='MenuProbe'><Button name='a' text='A' /><Input name='b' top='0' /></Node>");
        int clicks = 0;
        test.Get<Button>("a").OnClick.Add(() => clicks++);
        test.Stage.Click(test.Get<InputField>("b"));

        Vector2 point = test.Get<Button>("a").ScreenPoint();
        test.Stage.ClickRight(point);

        Assert.Equal((0, point), (clicks, test.Get<MenuProbe>("sheet").Position));
        Assert.Null(test.Stage.Input.Focus);
    }

    [Theory]
    [InlineData(false, false, 0.1, "top top")] // without oncePerDoubleClick, every click counts
    [InlineData(false, true, 0.1, "top")]
    [InlineData(false, true, 0.1, "top", 200)] // the second click is also ignored if the mouse has moved on the button
    [InlineData(false, true, 0.4, "top top")]
    [InlineData(true, false, 0.1, "top")]
    [InlineData(true, false, 0.4, "top under")]
    public void The_second_click_of_a_double_click_does_not_press_a_button_that_the_first_click_revealed(
        bool closes, bool buysAnew, double pause, string expected, float moved = 0)
    {
        using var test = TestStage.WithLayout(
            $"<Node><Button name='under' text='A' /><Button name='top' text='B' oncePerDoubleClick='{buysAnew}' /></Node>");
        List<string> clicks = [];
        foreach (string name in new[] { "under", "top" }) test.Get<Button>(name).OnClick.Add(() => clicks.Add(name));
        if (closes) test.Get<Button>("top").OnClick.Add(() => test["top"].SetActive(false));
        Vector2 point = test.Get<Button>("top").ScreenPoint();

        test.Stage.Click(point);
        test.Stage.RunFor(pause);
        test.Stage.Click(point + new Vector2(moved, 0));

        Assert.Equal(expected, string.Join(' ', clicks));
    }

    [Theory]
    [InlineData("unlocks", 0.1, "top")]
    [InlineData("unlocks", 0.4, "top top")]
    [InlineData("unlocks while it is held down", 0, "top")]
    [InlineData("disappears", 0.1, "top")]
    [InlineData("disappears", 0.4, "top under")]
    [InlineData("stays locked", 0.1, "top top")] // a locked button may react to the second click by showing why it is locked
    [InlineData("is covered", 0.4, "top over")]
    public void A_click_on_a_changed_button_counts_only_if_the_player_could_see_the_change(
        string button, double pause, string expected)
    {
        using var test = TestStage.WithLayout(
            """
            <Node>
              <Button name='under' with='ClickProbe' />
              <Button name='top' with='ClickProbe' oncePerDoubleClick='true' />
              <Button name='over' with='ClickProbe' active='false' />
            </Node>
            """);
        Button top = test.Get<Button>("top");
        Vector2 point = top.ScreenPoint();
        top.OnClick.Add(() => top.Interactable = false);
        test.Stage.Click(point);
        test.Stage.RunFor(1);

        bool isHeld = button.Contains("held");
        if (isHeld) test.Stage.Input.PressPointer(point);
        test.Stage.RunFrames();
        if (button.StartsWith("unlocks", StringComparison.Ordinal)) top.Interactable = true;
        else if (button == "disappears") top.Owner.SetActive(false);
        else if (button == "is covered") test["over"].SetActive(true);
        test.Stage.RunFor(pause);
        if (isHeld) test.Stage.Input.ReleasePointer(point);
        else test.Stage.Click(point);
        test.Stage.RunFrames();

        Assert.Equal(
            expected,
            string.Join(' ', ((string[])["top", "under", "over"]).SelectMany(
                name => test.Get<ClickProbe>(name).Calls.Where(call => call == "click").Select(_ => name))));
    }

    [Fact]
    public void Two_clicks_in_one_slow_frame_do_not_press_a_button_that_the_first_click_hides()
    {
        using var test = TestStage.WithLayout("<Node><Button name='tab' text='A' /><Button name='gone' text='B' top='0' /></Node>");
        List<string> clicks = [];
        foreach (string name in new[] { "tab", "gone" }) test.Get<Button>(name).OnClick.Add(() => clicks.Add(name));
        test.Get<Button>("tab").OnClick.Add(() => test.Stage.BeforeDrawing(() => test["gone"].SetActive(false)));

        foreach (Vector2 point in new[] { test.Get<Button>("tab").ScreenPoint(), test.Get<Button>("gone").ScreenPoint() })
        {
            test.Stage.Input.PressPointer(point);
            test.Stage.Input.ReleasePointer(point);
        }

        test.Stage.RunFor(0.1);
        Assert.Equal(["tab"], clicks);
    }

    [Fact]
    public void After_one_slow_frame_a_click_on_a_button_that_has_just_appeared_is_ignored()
    {
        using var test = TestStage.WithLayout("<Node><Button name='under' text='A' /><Button name='top' text='B' /></Node>");
        bool pressed = false;
        test.Get<Button>("under").OnClick.Add(() => pressed = true);
        test.Get<Button>("top").OnClick.Add(() => test["top"].SetActive(false));
        Vector2 point = test.Get<Button>("top").ScreenPoint();

        test.Stage.Click(point);
        test.Stage.Step(0.9);
        test.Stage.Click(point);

        Assert.False(pressed);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(60)] // after a movement of 60 pixels, the touch counts as a drag
    public void A_cancelled_touch_ends_its_drag_without_a_click(float distance)
    {
        using var test = TestStage.WithLayout("<Node name='probe' with='ClickProbe DragProbe' rect='0 0 100 100'><HitArea /></Node>");
        test.Get<DragProbe>("probe").Calls = test.Get<ClickProbe>("probe").Calls;
        test.Stage.Input.MultiTouchEnabled = false;

        test.Stage.Input.PressPointer(TestStage.At(20, 20), 1);
        test.Stage.Input.MovePointer(TestStage.At(20 + distance, 20), 1);
        test.Stage.Input.CancelFinger(1);
        test.Stage.Input.PressPointer(TestStage.At(20, 20), 2);
        test.Stage.Input.ReleasePointer(TestStage.At(20, 20), 2);
        test.Stage.RunFrames(2);

        Assert.Equal("down begin up end exit down up click exit", string.Join(' ', test.Get<ClickProbe>("probe").Calls));
    }

    [Theory]
    [InlineData(true, "1 Stationary, 2 Began")]
    [InlineData(false, "1 Stationary")]
    public void A_second_finger_is_ignored_unless_multi_touch_is_enabled(bool multiTouch, string expected)
    {
        using var stage = new Stage();
        stage.Input.MultiTouchEnabled = multiTouch;
        foreach (int finger in new[] { 1, 2 })
        {
            stage.Input.PressPointer(new(finger * 100), finger);
            stage.RunFrames();
        }

        Assert.Equal(expected, string.Join(", ", stage.Input.Touches.Select(touch => $"{touch.FingerId} {touch.Phase}")));
    }
}

internal sealed class ClickProbe : Behaviour, IPointerDownHandler, IPointerUpHandler, IPointerClickHandler, IPointerExitHandler
{
    public List<string> Calls { get; } = [];

    public void OnPointerDown(PointerEvent? pointer) => Calls.Add("down");

    public void OnPointerUp(PointerEvent? pointer) => Calls.Add("up");

    public void OnPointerExit(PointerEvent? pointer) => Calls.Add("exit");

    public void OnPointerClick(PointerEvent? pointer) => Calls.Add(pointer!.Dragging ? "click-while-dragging" : "click");
}

internal sealed class MenuProbe : Behaviour, IMenuButtonHandler
{
    public Vector2? Position { get; private set; }

    public void OnMenuButton(PointerEvent pointer) => Position = pointer.Position;
}

internal sealed class DragProbe : Behaviour, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    public List<string> Calls { get; set; } = [];

    public void OnBeginDrag(PointerEvent pointer) => Calls.Add("begin");

    public void OnDrag(PointerEvent pointer) { }

    public void OnEndDrag(PointerEvent pointer) => Calls.Add("end");
}
