using System.Numerics;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Quests.Builder;
using Brassfold.Cinderlot.View.Quests.Builder;
using Brassfold.Cinderlot.ViewModel.Quests.Builder;
using Cinderlot.QuestEditor;

namespace Brassfold.Cinderlot.Bench;

/// <summary>
/// Measures how fast the quest editor opens a quest, selects a node and moves the view, with the largest quest of the story and with an
/// even larger one.
/// </summary>
internal static class SheetBenchmark
{
    private const ushort NotLate = 4500;
    private const ushort Small = 5001;

    public static void Run()
    {
        using Stage stage = EditorStage.Create();
        stage.StartEditor();
        stage.RunUntil(() => stage.Container.Resolve<IReadOnlyNestedStateMachine>().CurrentState is not null);
        var selector = stage.Container.Resolve<ISelector>();
        ushort large = CreateQuest(selector, nodes: 1000);

        using var meter = new WindowMeter(stage.FirstScene.GetAll<QuestBuilder>().Single().Owner, aspect: null);
        var sheet = stage.Container.Resolve<IEditorViewModel>();
        foreach ((string name, ushort quest) in (IEnumerable<(string, ushort)>)[("Not Late", NotLate), ("1,000 nodes", large)])
        {
            Timing.Measure($"{name}, opened in place of another", 10, () =>
            {
                selector.Select(Small);
                selector.Select(quest);
                Show();
            });
            int chosen = 0;
            Timing.Measure($"{name}, a node chosen", 50, () =>
            {
                stage.Container.Resolve<IEditor>().FocusNode(sheet.Nodes[chosen++].ID);
                Show();
            });
            meter.Measure($"{name}, nothing moves but the frame of the chosen node");

            meter.Passed += Pan;
            meter.Measure($"{name}, panning");
            meter.Passed -= Pan;
            stage.Input.ReleasePointer(Vector2.Zero);
        }

        // Drags the mouse in circles in the lower left part of the quest editor. This moves the view, or a node if the drag begins on one.
        void Pan(TimeSpan passed)
        {
            (float sin, float cos) = MathF.SinCos((float)stage.Clock.Real * 3);
            var mouse = new Vector2(20 + 300 * (1 - cos), 20 + 300 * (1 + sin));
            if (stage.Input.Touches.Count == 0) stage.Input.PressPointer(mouse);
            stage.Input.MovePointer(mouse);
        }

        void Show()
        {
            stage.RunFrames();
            stage.Display.Render();
        }
    }

    /// <summary>
    /// Creates a quest with rows of forty nodes. Each node has a transition to the next one, and every tenth also to a later one.
    /// </summary>
    private static ushort CreateQuest(ISelector selector, int nodes)
    {
        selector.Create();
        Model.Quests.Builder.IQuest quest = selector.Selected.Value!;
        selector.Unselect();
        for (int i = 0; i < nodes; i++) quest.CreateNode(i % 2 == 0 ? NodeTypeEnum.Elementary : NodeTypeEnum.AddItems);
        for (int i = 0; i < nodes; i++)
        {
            quest.Nodes[i].UpdatePosition(new(i % 40 * 328 - 6560, 3000 - i / 40 * 200));
            AddTransition(i, i + 1);
            if (i % 10 == 0) AddTransition(i, i + 33);
        }

        return quest.Target.LocalID;

        void AddTransition(int from, int to)
        {
            quest.Nodes[from].CreateTransition();
            quest.Nodes[from].Transitions[^1].Close(quest.Nodes[to % nodes]);
        }
    }
}
