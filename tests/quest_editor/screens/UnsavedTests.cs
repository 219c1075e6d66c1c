namespace Cinderlot.QuestEditor.Tests;

/// <summary>Nobody loses his work by closing the window.</summary>
public sealed class UnsavedTests : IDisposable
{
    private const ushort LotThirtyOne = 655;
    private const ushort DayOff = 5007;

    private readonly Folder folder = new();
    private readonly Desk desk;

    public UnsavedTests()
    {
        desk = new Desk(folder);
        desk.Selector.Select(LotThirtyOne);
        desk.Rest();
    }

    public void Dispose()
    {
        desk.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void All_that_would_be_lost_is_named()
    {
        (Action Change, string[] Named)[] cases =
        [
            (MoveNode, ["[655] Lot 31 (nodes moved)"]),
            (() => desk.Selector.Delete(DayOff), ["[655] Lot 31 (nodes moved)", "[5007] A Day Off (deleted)"]),
            (() => desk.Fill("Name", "Lot 32"), ["*[655] Lot 32", "[5007] A Day Off (deleted)"]),
            (() => desk.Get<Editing.IHolder>().DeleteEvent(EventID.SquadPowerCheck.LocalID),
                ["*[655] Lot 32", "[5007] A Day Off (deleted)", "Events"]),
        ];
        foreach ((Action change, string[] named) in cases)
        {
            change();
            desk.Stage.Close();
            desk.Rest();
            Assert.Contains(string.Join('\n', named), desk.Words());
            desk.Click("Stay here");
        }
        Assert.False(desk.Stage.WantsToQuit);
    }

    [Fact]
    public void Where_the_sheet_was_left_is_no_work()
    {
        desk.Stage.Drag(new Vector2(30, 30), new Vector2(400, 300));
        Assert.NotEqual(default, desk.Sheet.Position.Value);

        desk.Stage.Close();

        Assert.True(desk.Stage.WantsToQuit);
    }

    [Fact]
    public void The_window_closes_once_all_is_saved()
    {
        MoveNode();
        Vector2 place = desk.Sheet.Nodes[0].Position.Value;
        desk.Stage.Close();
        desk.Rest();
        Assert.False(desk.Stage.WantsToQuit);

        desk.Click("Save");
        desk.Stage.RunUntil(() => desk.Stage.WantsToQuit);

        using var nextDay = new Desk(folder);
        nextDay.Selector.Select(LotThirtyOne);
        Assert.Equal(place, nextDay.Sheet.Nodes[0].Position.Value);
    }

    private void MoveNode()
    {
        Vector2 before = desk.Sheet.Nodes[0].Position.Value, head = desk.Card(desk.Sheet.Nodes[0]).ScreenPoint(0.5f, 0.95f);
        desk.Stage.Drag(head, head + new Vector2(0, -40));
        desk.ChooseSheet();
        Assert.NotEqual(before, desk.Sheet.Nodes[0].Position.Value);
    }
}
