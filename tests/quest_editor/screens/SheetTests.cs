/*
 * Works on the canvas with the mouse: drawing transitions, dragging nodes, panning, zooming, and
 * switching between quests. The constructor opens a window on a fresh folder for each test case,
 * and the tests then open a quest in it. Most checks compare places on the screen with positions
 * on the canvas, which differ by the scale of the display, the zoom and the pan. PanTo, IsInSight
 * and IsFree use hit tests to find points that a user could really click, so the tests do not
 * depend on where the nodes of a quest happen to lie.
 */
using Brassfold.Cinderlot.Model.Quests.Tests;

namespace Cinderlot.QuestEditor.Tests;

/// <summary>Tests the canvas of a quest with its nodes and lines.</summary>
public sealed class SheetTests : IDisposable
{
    /// <summary>The largest quest. It does not fit on any screen.</summary>
    private const ushort NotLate = 4500;
    private const ushort LampRound = 4600;

    private readonly Folder folder = new();
    private readonly Desk desk;

    public SheetTests() => desk = new Desk(folder);

    public void Dispose()
    {
        // The window works on the folder, so it is closed first.
        desk.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void A_transition_can_be_drawn_to_a_node_outside_the_visible_area()
    {
        desk.Open(NotLate);
        // The leftmost and the rightmost node are too far apart to be visible together, so the
        // canvas has to be panned while the transition is open.
        INodeViewModel first = desk.Sheet.Nodes.MinBy(node => node.Position.Value.X)!;
        INodeViewModel last = desk.Sheet.Nodes.MaxBy(node => node.Position.Value.X)!;
        ITransitionViewModel way = first.Transitions[0];
        PanTo(first);
        desk.Click(SocketOf(way));
        Assert.True(way.IsOpen.Value);

        PanTo(last);
        // The right edge of the card is left of the screen, so the start of the transition is
        // completely out of view.
        Assert.True(desk.Card(first).ScreenPoint(1).X < 0);

        // Searching for a node must not end the transition there.
        desk.Fill(desk.Hinted("Find a node"), first.Name.Value!);
        Assert.True(way.IsOpen.Value);
        // The search has moved the view back to the first node, so the canvas is panned once more.
        PanTo(last);
        desk.Choose(last);
        Assert.Equal((false, last.ID), (way.IsOpen.Value, way.TargetNode.Value?.LocalID));
        Assert.Equal(last, desk.Chosen);
    }

    [Theory]
    [InlineData("is dragged there")]
    [InlineData("is pressed, and then a row of the card")]
    public void A_transition_is_connected_when_its_socket(string happens)
    {
        desk.Open(LampRound);
        ITransitionViewModel way = desk.Sheet.Nodes.Single(node => node.NodeType == NodeTypeEnum.Root).Transitions[0];
        // A target that is already connected would let the test pass without any effect, and a
        // covered one could not be clicked.
        INodeViewModel target = desk.Sheet.Nodes.First(
            node => node != way.Node && node.ID != way.TargetNode.Value?.LocalID && IsInSight(node));
        // The end point is a row inside the card, not its free area, because a row has controls of
        // its own that could catch the click.
        TransitionView row = desk.Stage.Views<TransitionView>().First(row => row.Transition == target.Transitions[0]);
        // Remembered because a drag that starts on the socket must draw a line and not move the
        // node.
        Vector2 place = way.Node.Position.Value;

        if (happens == "is dragged there")
        {
            desk.Stage.Drag(SocketOf(way).ScreenPoint(), row.ScreenPoint());
        }
        else
        {
            desk.Click(SocketOf(way));
            desk.Click(row);
        }

        Assert.Equal((target.ID, place), (way.TargetNode.Value?.LocalID, way.Node.Position.Value));
        Assert.False(way.IsOpen.Value);
    }

    [Fact]
    public void Switching_between_quests_changes_no_files_and_adds_no_listeners()
    {
        string[] saved = ReadAll();
        desk.Open(NotLate);
        desk.ShowList();
        desk.Open(LampRound);
        TabView[] tabs = [.. desk.Stage.Views<TabView>().Where(tab => tab.IsShown())];
        // Both tabs are shown once before the first count, so listeners that are added only on the
        // first display do not look like a leak.
        for (int i = 0; i < 2; i++) Change(i);
        int listeners = CountListeners();

        for (int i = 2; i < 12; i++) Change(i);

        Assert.Equal(listeners, CountListeners());
        // With the files gone, saving has to write all of them anew, and equal contents prove that
        // switching has changed nothing.
        foreach (string file in folder.Files) File.Delete(file);
        desk.Click("Save");
        desk.Stage.RunUntil(() => folder.Files.Length == saved.Length);
        Assert.Equal(saved, ReadAll());

        string[] ReadAll() => [.. folder.Files.Select(File.ReadAllText)];

        void Change(int time) => desk.Click(tabs[time % 2]);

        int CountListeners() => Listeners.Count(new object[] { desk.Selector, desk.Sheet, desk.Get<IContextViewModel>() }).Values.Sum();
    }

    [Fact]
    public void A_reopened_quest_shows_its_panel_and_the_commands_for_new_nodes()
    {
        desk.Open(LampRound);
        desk.Choose(desk.Sheet.Nodes[0]);
        desk.ShowList();
        Assert.DoesNotContain("Create node", desk.Words());

        desk.Open(LampRound);

        // Although a node was selected before, the reopened quest starts with the canvas selected,
        // whose panel holds the settings of the quest.
        Assert.Equal(desk.Sheet, desk.Chosen);
        Assert.Contains("Appears in the quest log", desk.Words());
        // This is the number of node types and must grow with the enum. Intersect counts a name
        // once even if it also appears elsewhere in the window.
        Assert.Equal(23, desk.Words().Intersect(Enum.GetNames<NodeTypeEnum>()).Count());
    }

    [Fact]
    public void A_node_from_the_context_menu_appears_where_the_user_clicked()
    {
        desk.Open(LampRound);
        desk.Stage.ClickRight(new(700, 60));
        desk.Rest();
        desk.Click("Menu");

        // The new node is the last one. Its corner may miss the click by less than a pixel,
        // because its position is rounded to whole units.
        Assert.Equal(new Vector2(700, 60), desk.Card(desk.Sheet.Nodes[^1]).ScreenPoint(0, 1), (a, b) => Vector2.Distance(a, b) < 1);
        Vector2 place = desk.Sheet.Nodes[^1].Position.Value;
        Assert.Equal(Vector2.Round(place), place); // whole numbers keep the file readable
    }

    [Fact]
    public void On_a_scaled_display_a_node_follows_the_mouse_and_keeps_whole_coordinates()
    {
        desk.Stage.Display.Resize(2880, 1620, scale: 1.5f);
        desk.Open(LampRound);
        INodeViewModel node = desk.Sheet.Nodes[0];
        Vector2 before = node.Position.Value;
        Vector2 head = desk.Card(node).ScreenPoint(0.5f, 0.95f);

        // Drag in steps of one pixel, which is less than a unit of the canvas.
        desk.Stage.Drag(head, head + new Vector2(200, -100), frames: 200);

        Vector2 way = node.Position.Value - before;
        Assert.Equal(Vector2.Round(way), way);

        // A drag starts only after the mouse has moved a few pixels.
        Assert.Equal(new Vector2(200, -100) / 1.5f, way, (a, b) => Vector2.Distance(a, b) < 12);
    }

    [Fact]
    public void The_wheel_zooms_around_the_mouse_and_a_node_can_still_be_dragged()
    {
        desk.Open(LampRound);
        INodeViewModel node = desk.Sheet.Nodes.First(IsInSight);
        Vector2 before = node.Position.Value;
        Vector2 head = desk.Card(node).ScreenPoint(0.5f, 0.95f);
        float width = Width();

        desk.Stage.Input.MovePointer(head);
        desk.Stage.Input.TurnWheel(new(0, -4));
        desk.Rest();

        // Four notches shrink the card to about half its width, while the point under the mouse
        // stays where it is.
        Assert.InRange(Width() / width, 0.4f, 0.6f);
        Assert.Equal(head, desk.Card(node).ScreenPoint(0.5f, 0.95f), (a, b) => Vector2.Distance(a, b) < 2);

        desk.Stage.Drag(head, head + new Vector2(200, -100), frames: 50);
        // Measured on the screen, the node must follow the mouse by the same distance, although
        // each pixel now covers about twice as many canvas units.
        Assert.Equal(head + new Vector2(200, -100), desk.Card(node).ScreenPoint(0.5f, 0.95f), (a, b) => Vector2.Distance(a, b) < 12);
        Assert.NotEqual(before, node.Position.Value);

        // Far more notches than were turned before, yet the width only returns to its first value,
        // so the zoom stops at the initial size.
        desk.Stage.Input.TurnWheel(new(0, 20));
        desk.Rest();
        Assert.Equal(width, Width(), tolerance: 1);

        float Width() => desk.Card(node).ScreenPoint(1).X - desk.Card(node).ScreenPoint(0).X;
    }

    /// <summary>Drags the canvas at a free point until the node is in the centre.</summary>
    private void PanTo(INodeViewModel node)
    {
        Vector2 middle = new(760, 480), reach = new(600, 300);
        // One drag covers at most 600 by 300 pixels, so a distant node takes several. A node 1300
        // pixels to the right needs two drags of 600, plus another if more than 100 pixels remain.
        while (middle - desk.Card(node).ScreenPoint() is var rest && rest.Length() > 100)
        {
            // Pulling at a node would move the node, so the column is searched for the first point
            // without one. First throws if there is none.
            Vector2 grip = Enumerable.Range(1, 900).Select(y => new Vector2(middle.X, y)).First(IsFree);
            desk.Stage.Drag(grip, grip + Vector2.Clamp(rest, -reach, reach), frames: 3);
        }
    }

    /// <summary>
    /// Tests the middle of the card, so a node that is off the screen or covered there by something
    /// else does not count.
    /// </summary>
    private bool IsInSight(INodeViewModel node) =>
        desk.Stage.Input.HitTest(desk.Card(node).ScreenPoint())?.GetInParents<NodeView>()?.Node == node;

    /// <summary>
    /// A point where the hit test finds nothing at all also counts as free.
    /// </summary>
    private bool IsFree(Vector2 point) => desk.Stage.Input.HitTest(point)?.GetInParents<NodeView>() is null;

    private ButtonView SocketOf(ITransitionViewModel way) => desk.Stage.Views<TransitionView>().Single(row => row.Transition == way).Socket;
}
