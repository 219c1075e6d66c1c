/*
 * Drives the quest canvas with simulated mouse input to check that lines can be drawn, that nodes
 * can be created, dragged and zoomed, and that switching quests leaves files and listener counts
 * unchanged. xUnit creates an instance for each test case, so each starts with a fresh copy of the
 * project and its own editor. A test opens a quest before it uses the canvas. The assertions
 * relate two coordinate systems: ScreenPoint gives pixels that change with panning and zooming,
 * while Position is in canvas units and changes only when the node itself moves.
 */
using Brassfold.Cinderlot.Model.Quests.Tests;

namespace Cinderlot.QuestEditor.Tests;

/// <summary>Tests the canvas of a quest with its nodes and lines.</summary>
public sealed class CanvasTests : IDisposable
{
    /// <summary>The id of the quest with the most nodes, which do not all fit into the window.</summary>
    private const ushort NotLate = 4500;
    /// <summary>
    /// Needs a root node with a transition, and another node in sight that also has one, because
    /// the connection test takes both without panning.
    /// </summary>
    private const ushort LampRound = 4600;

    /// <summary>
    /// Field initialisers run before the constructor body, so the copy exists when the editor
    /// starts on it.
    /// </summary>
    private readonly Folder folder = new();
    private readonly EditorWindow editor;

    public CanvasTests() => editor = new EditorWindow(folder);

    public void Dispose()
    {
        // Comes before the folder, because the editor works on those files. It also asserts that
        // no exception was logged, so a test can still fail here after its own body has passed.
        editor.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void A_transition_can_be_drawn_to_a_node_outside_the_visible_area()
    {
        editor.Open(NotLate);
        // The leftmost and rightmost nodes are furthest apart horizontally, so both cannot be in
        // view together.
        INodeViewModel first = editor.Editor.Nodes.MinBy(node => node.Position.Value.X)!;
        INodeViewModel last = editor.Editor.Nodes.MaxBy(node => node.Position.Value.X)!;
        ITransitionViewModel transition = first.Transitions[0];
        PanTo(first);
        editor.Click(SocketOf(transition));
        Assert.True(transition.IsOpen.Value);

        PanTo(last);
        // ScreenPoint(1) is the right edge of the card, so a negative X means that the whole card
        // has left the window while its line is still open.
        Assert.True(editor.Card(first).ScreenPoint(1).X < 0);

        // While the user draws a line to another node, the search must not cancel the line.
        editor.Fill(editor.FieldWithHint("Find a node"), first.Name.Value!);
        Assert.True(transition.IsOpen.Value);
        // Select needs a card it can click. If the search left the canvas where it was, the loop
        // in PanTo ends at once.
        PanTo(last);
        editor.Select(last);
        // One click on the target both closes the line onto it and selects it.
        Assert.Equal((false, last.ID), (transition.IsOpen.Value, transition.TargetNode.Value?.LocalID));
        Assert.Equal(last, editor.Selected);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_transition_can_be_connected_by_dragging_or_by_two_clicks(bool isDragged)
    {
        editor.Open(LampRound);
        ITransitionViewModel transition = editor.Editor.Nodes.Single(node => node.NodeType == NodeTypeEnum.Root).Transitions[0];
        // The current target is excluded so that the connection is a real change, and the node
        // must be in sight because neither way of connecting pans the canvas.
        INodeViewModel target = editor.Editor.Nodes.First(
            node => node != transition.Node && node.ID != transition.TargetNode.Value?.LocalID && IsInSight(node));
        // The line ends on a row inside the target's card, which must count as the node itself.
        TransitionView row = editor.Stage.Views<TransitionView>().First(row => row.Transition == target.Transitions[0]);
        // Remembered to prove that dragging from the socket draws a line and does not move the
        // card.
        Vector2 place = transition.Node.Position.Value;

        if (isDragged)
        {
            editor.Stage.Drag(SocketOf(transition).ScreenPoint(), row.ScreenPoint());
        }
        else
        {
            editor.Click(SocketOf(transition));
            editor.Click(row);
        }

        Assert.Equal((target.ID, place), (transition.TargetNode.Value?.LocalID, transition.Node.Position.Value));
        Assert.False(transition.IsOpen.Value);
    }

    [Fact]
    public void Switching_between_quests_changes_no_files_and_leaves_no_event_listeners_behind()
    {
        // Read before any quest is opened, so that changes made by opening count too.
        string[] saved = ReadAll();
        editor.Open(NotLate);
        editor.ShowList();
        editor.Open(LampRound);
        TabView[] tabs = [.. editor.Stage.Views<TabView>().Where(tab => tab.IsShown())];
        // Shows each quest once before counting, so that listeners added on the first switch
        // belong to the baseline. The ten later switches end on tabs[1] as well (1 % 2 and 11 % 2
        // are both 1), so both counts describe the same state.
        for (int i = 0; i < 2; i++) Change(i);
        int listeners = CountListeners();

        for (int i = 2; i < 12; i++) Change(i);

        Assert.Equal(listeners, CountListeners());
        // Without the deletion the comparison would pass even if Save wrote nothing.
        foreach (string file in folder.Files) File.Delete(file);
        editor.Click("Save");
        editor.Stage.RunUntil(() => folder.Files.Length == saved.Length);
        Assert.Equal(saved, ReadAll());

        string[] ReadAll() => [.. folder.Files.Select(File.ReadAllText)];

        void Change(int time) => editor.Click(tabs[time % 2]);

        int CountListeners() =>
            Listeners.Count(new object[] { editor.Selector, editor.Editor, editor.Get<IContextViewModel>() }).Values.Sum();
    }

    [Fact]
    public void Opening_the_current_quest_again_deselects_the_node_and_shows_the_properties_of_the_quest()
    {
        editor.Open(LampRound);
        editor.Select(editor.Editor.Nodes[0]);
        editor.ShowList();
        Assert.DoesNotContain("Create node", editor.Words());

        editor.Open(LampRound);

        Assert.Equal(editor.Editor, editor.Selected);
        Assert.Contains("Appears in the quest log", editor.Words());
        // Intersect removes duplicates, so a type name that appears both on a button and on a card
        // counts once. The number must change when a type is added to or removed from the buttons.
        Assert.Equal(23, editor.Words().Intersect(Enum.GetNames<NodeTypeEnum>()).Count());
    }

    [Fact]
    public void A_node_from_the_context_menu_appears_where_the_user_clicked()
    {
        editor.Open(LampRound);
        editor.Stage.ClickRight(new(700, 60));
        editor.Wait();
        editor.Click("Menu");

        // The point (0, 1) is the upper left corner, as Y grows upwards. The tolerance leaves room
        // for rounding: at most 0.5 per axis, or about 0.71 in total at a scale of one.
        Assert.Equal(new Vector2(700, 60), editor.Card(editor.Editor.Nodes[^1]).ScreenPoint(0, 1), (a, b) => Vector2.Distance(a, b) < 1);
        Vector2 place = editor.Editor.Nodes[^1].Position.Value;
        Assert.Equal(Vector2.Round(place), place); // whole numbers keep the file readable
    }

    [Fact]
    public void On_a_scaled_display_a_dragged_node_follows_the_mouse()
    {
        // 2880 / 1.5 = 1920 and 1620 / 1.5 = 1080, so the layout has its usual size and only the
        // scale differs.
        editor.Stage.Display.Resize(2880, 1620, scale: 1.5f);
        editor.Open(LampRound);
        INodeViewModel node = editor.Editor.Nodes[0];
        Vector2 before = node.Position.Value;
        Vector2 head = editor.Card(node).ScreenPoint(0.5f, 0.95f);

        // Drags in steps of one pixel, which is less than a unit of the canvas.
        editor.Stage.Drag(head, head + new Vector2(200, -100), frames: 200);

        // Each frame moves the mouse by (1, -0.5) pixels, which is about (0.67, -0.33) units.
        // Rounding every step on its own would give (200, 0) instead of about (133, -67), so this
        // catches rounding errors that add up.
        Vector2 movement = node.Position.Value - before;
        Assert.Equal(Vector2.Round(movement), movement);

        // The node starts to move only after the mouse has moved a few pixels, so the distance is slightly shorter.
        Assert.Equal(new Vector2(200, -100) / 1.5f, movement, (a, b) => Vector2.Distance(a, b) < 12);
    }

    [Fact]
    public void The_mouse_wheel_zooms_the_canvas_around_the_mouse_position()
    {
        editor.Open(LampRound);
        INodeViewModel node = editor.Editor.Nodes.First(IsInSight);
        Vector2 before = node.Position.Value;
        Vector2 head = editor.Card(node).ScreenPoint(0.5f, 0.95f);
        float width = Width();

        editor.Stage.Input.MovePointer(head);
        editor.Stage.Input.TurnWheel(new(0, -4));
        editor.Wait();

        // Four steps back must shrink the card to about half its width.
        Assert.InRange(Width() / width, 0.4f, 0.6f);
        Assert.Equal(head, editor.Card(node).ScreenPoint(0.5f, 0.95f), (a, b) => Vector2.Distance(a, b) < 2);

        // At this zoom the node must cover about twice as many units as pixels to stay under the
        // mouse.
        editor.Stage.Drag(head, head + new Vector2(200, -100), frames: 50);
        Assert.Equal(head + new Vector2(200, -100), editor.Card(node).ScreenPoint(0.5f, 0.95f), (a, b) => Vector2.Distance(a, b) < 12);
        Assert.NotEqual(before, node.Position.Value);

        // Turns much further than the four steps back, so the original width is also the upper
        // limit of the zoom.
        editor.Stage.Input.TurnWheel(new(0, 20));
        editor.Wait();
        Assert.Equal(width, Width(), tolerance: 1);

        float Width() => editor.Card(node).ScreenPoint(1).X - editor.Card(node).ScreenPoint(0).X;
    }

    /// <summary>Drags the canvas at a free point until the node is near the centre.</summary>
    private void PanTo(INodeViewModel node)
    {
        // A single drag covers at most 600 by 300 pixels. A node 1500 pixels away horizontally
        // therefore takes about three drags: 600, 600 and 300.
        Vector2 middle = new(760, 480), reach = new(600, 300);
        while (middle - editor.Card(node).ScreenPoint() is var rest && rest.Length() > 100)
        {
            // Takes the lowest free point in the middle column, because a drag that starts on a
            // card would move the node and not the canvas. First throws if the column has no free
            // point.
            Vector2 grip = Enumerable.Range(1, 900).Select(y => new Vector2(middle.X, y)).First(IsFree);
            editor.Stage.Drag(grip, grip + Vector2.Clamp(rest, -reach, reach), frames: 3);
        }
    }

    /// <summary>
    /// False if the card is outside the window or if something else covers the tested point.
    /// </summary>
    private bool IsInSight(INodeViewModel node) =>
        editor.Stage.Input.HitTest(editor.Card(node).ScreenPoint())?.GetInParents<NodeView>()?.Node == node;

    /// <summary>
    /// A point where the hit test finds nothing also counts as free.
    /// </summary>
    private bool IsFree(Vector2 point) => editor.Stage.Input.HitTest(point)?.GetInParents<NodeView>() is null;

    private ButtonView SocketOf(ITransitionViewModel transition) =>
        editor.Stage.Views<TransitionView>().Single(row => row.Transition == transition).Socket;
}
