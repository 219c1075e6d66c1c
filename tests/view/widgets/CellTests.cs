/*
 * Covers the item cell: the texts it shows, how it follows changes in its view model, its tooltip,
 * and how it tells a click from a long press. WidgetGrid builds each cell from a real view model
 * or a substitute and places it in a TestWindow. The tests then move the simulated pointer and let
 * frames or seconds pass, since tooltips and holding depend on time. xUnit creates a new instance
 * for every case, so no pointer state carries over.
 */
using System.Numerics;
using Brassfold.Cinderlot.ViewModel.CellContent;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Widgets;

public sealed class CellTests : IDisposable
{
    private readonly TestWindow test = new("Well", _ => { });
    private readonly WidgetGrid widgets;

    public CellTests() => widgets = new(test.Stage, 150, 150);

    public void Dispose() => test.Dispose();

    [Fact]
    public void The_cell_for_an_item_or_a_currency_shows_only_the_details_that_exist_such_as_an_amount_or_a_rarity()
    {
        // One substitute implements both interfaces, because the cell finds out what to show from
        // the interfaces of its view model. The cast reaches the second one.
        var lacking = Substitute.For<ICellContentQuantityRequiredViewModel, ICellContentIconViewModel>();
        ((ICellContentIconViewModel)lacking).IconSpritePath.Returns("Textures/Inventory/material_plate");
        lacking.Quantity.Returns(15_000);
        lacking.AvailableResourcesCount.Returns(new ModelItem<int>(2));
        lacking.IsEnough.Returns(new ModelItem<bool>(false));

        CellContentView[] cells =
        [
            widgets.Cell(new CurrencyCellContentViewModel(CurrencyEnum.Exp, 99_760)),
            widgets.Cell(new ResourceCellContentViewModel(ResourceEnum.Scrap, 60, RarityEnum.Epic)),
            widgets.Cell(lacking),
            widgets.Cell(new HeroQuestDialogueCellContentViewModel("hero_medic_w", RarityEnum.Rare, -15, wasDead: false)),
            widgets.Cell(new HeroQuestDialogueCellContentViewModel("hero_tech_m", RarityEnum.None, -100, wasDead: true)),
        ];
        test.Stage.Picture("cells");

        string hp = test.Get<ILocalization>().GetText("uiquest_hp");
        string dead = test.Get<ILocalization>().GetText("uiquest_character_die");
        // Large amounts are shortened and cut off, not rounded: 99,760 becomes 99.7K. The missing
        // item shows owned and required amounts, 2 of 15,000. For the dead hero the text about the
        // death replaces both the lost health and the rarity.
        Assert.Equal([["x99.7K"], ["A", "x60"], ["2/15K"], [$"- 15% {hp}", "B"], [dead]], cells.Select(cell => cell.Words()));
        Assert.Null(cells[0].Get<CellContentLockView>());
    }

    [Theory]
    [InlineData(false, "x0")]
    [InlineData(true, null)]
    public void The_amount_and_the_badge_in_a_cell_are_updated_when_the_item_changes(bool hidesZero, string? whenEmpty)
    {
        ModelItem<int> count = new(3);
        ModelItem<bool> isNew = new(true);
        var item = Substitute.For<ICellContentQuantityViewModel, ICellContentNewNotifierViewModel>();
        // Hands out the same ModelItem objects that the test changes later, so the cell can
        // observe them without being created again.
        item.Quantity.Returns(count);
        item.IsHideZeroQuantity.Returns(hidesZero);
        ((ICellContentNewNotifierViewModel)item).NewNotification!.Value.Returns(isNew);
        CellContentView cell = widgets.Cell(item);
        test.Stage.RunFrames();
        Assert.Equal(["x3", test.Get<ILocalization>().GetText("general_new")], cell.Words());

        count.Set(0);
        isNew.Set(false);
        test.Stage.RunFrames();

        // SingleOrDefault checks two things: it returns null if the zero is hidden, and it throws
        // if the badge text is still there next to "x0".
        Assert.Equal(whenEmpty, cell.Words().SingleOrDefault());
    }

    [Fact]
    public void The_tooltip_of_an_item_appears_under_the_mouse_pointer_and_again_after_a_click()
    {
        CellContentView cell = widgets.Cell(new ResourceCellContentViewModel(ResourceEnum.Scrap, 60, RarityEnum.Common));
        string name = test.Get<ILocalization>().GetText("resourceenum_scrap");
        test.Stage.RunFrames();

        test.Stage.Input.MovePointer(cell.ScreenPoint());
        // The tooltip needs the pointer to rest for a while, and 0.6 seconds is long enough.
        test.Stage.RunFor(0.6);
        Assert.Contains(name, test.Stage.Texts());

        // The click hides the tooltip, but the pointer stays on the cell, so waiting again must
        // bring it back without any movement.
        test.Stage.Click(cell);
        Assert.DoesNotContain(name, test.Stage.Texts());
        test.Stage.RunFor(0.6);
        Assert.Contains(name, test.Stage.Texts());

        test.Stage.Input.MovePointer(InputSystem.Nowhere);
        test.Stage.RunFrames();
        Assert.DoesNotContain(name, test.Stage.Texts());
    }

    [Fact]
    public void The_tooltip_of_an_item_disappears_when_the_mouse_leaves_the_item_even_after_a_long_press()
    {
        CellContentView cell = widgets.Cell(new ResourceCellContentViewModel(ResourceEnum.Scrap, 60, RarityEnum.Common));
        string name = test.Get<ILocalization>().GetText("resourceenum_scrap");
        InputSystem mouse = test.Stage.Input;
        test.Stage.RunFrames();

        mouse.PressPointer(cell.ScreenPoint());
        // Leaves the cell and returns with the button still down, so hovering starts anew in the
        // middle of the press.
        mouse.MovePointer(Vector2.One);
        mouse.MovePointer(cell.ScreenPoint());
        test.Stage.RunFor(0.6);
        mouse.ReleasePointer(cell.ScreenPoint());
        test.Stage.RunFor(0.6);
        // Requires exactly one match, so hovering and the long press together must not produce two
        // tooltips.
        Assert.Single(test.Stage.Texts(), name);

        mouse.MovePointer(InputSystem.Nowhere);
        test.Stage.RunFrames();
        Assert.DoesNotContain(name, test.Stage.Texts());
    }

    /// <summary>
    /// The limit for holding lies between 0.1 and 0.4 seconds. In the third case the time would be
    /// enough, but the drag rules out both results.
    /// </summary>
    [Theory]
    [InlineData(0.1, 0, 1, false)]
    [InlineData(0.4, 0, 0, true)]
    [InlineData(0.4, 200, 0, false)] // a movement of 200 pixels scrolls the list, so this is neither a click nor holding
    public void A_short_press_on_a_cell_is_a_click_and_a_long_one_is_reported_as_holding(
        double seconds, float dragged, int taps, bool isHeld)
    {
        var item = Substitute.For<ICellContentHoldHandlerViewModel, ICellContentClickHandlerViewModel>();
        item.HoldIsInteractive.Returns(new ModelItem<bool>(true));
        CellContentView cell = widgets.Cell(item);
        // Puts the cell inside a scrollable parent, because only then can a drag be taken over by
        // a list.
        cell.Transform.Parent!.Owner.Add<ScrollView>();
        test.Stage.RunFrames();

        Vector2 point = cell.ScreenPoint();
        Vector2 end = point - new Vector2(0, dragged);
        test.Stage.Input.PressPointer(point);
        test.Stage.RunFrames();
        test.Stage.Input.MovePointer(end);
        test.Stage.RunFor(seconds);
        test.Stage.Input.ReleasePointer(end);
        test.Stage.RunFrames();

        ((ICellContentClickHandlerViewModel)item).Received(taps).OnClick();
        // The end of the press is reported once in all three cases, even if holding was never
        // reported.
        item.Received(1).OnHoldEnd();
        // Looks for any call instead of a fixed number, because OnHold may be called more than
        // once during a long press.
        Assert.Equal(isHeld, item.ReceivedCalls().Any(call => call.GetMethodInfo().Name == nameof(item.OnHold)));
    }

    [Fact]
    public void A_click_on_a_cell_does_not_count_as_holding_even_if_each_frame_takes_long()
    {
        var item = Substitute.For<ICellContentHoldHandlerViewModel, ICellContentClickHandlerViewModel>();
        item.HoldIsInteractive.Returns(new ModelItem<bool>(true));
        CellContentView cell = widgets.Cell(item);
        test.Stage.RunFrames();

        test.Stage.Input.PressPointer(cell.ScreenPoint());
        // A single frame of 0.3 seconds passes between press and release. The slow frame must not
        // turn the click into holding, so OnClick is expected and OnHold is not.
        test.Stage.Step(0.3);
        test.Stage.Input.ReleasePointer(cell.ScreenPoint());
        test.Stage.Step(0.3);

        ((ICellContentClickHandlerViewModel)item).Received(1).OnClick();
        item.DidNotReceive().OnHold();
    }
}
