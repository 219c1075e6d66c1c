using System.Globalization;
using Brassfold.Cinderlot.Model.Developer;

namespace Brassfold.Cinderlot.ViewModel.Developer;

public interface IQuestToolViewModel : IToolViewModel
{
    IToolPick Quest { get; }

    /// <summary>The search field for the stages of the selected quest.</summary>
    IToolPick Stage { get; }

    IReadOnlyModelItem<bool> CanSend { get; }

    void Send();
}

/// <summary>View-model of the developer panel that jumps to a node of a quest.</summary>
public sealed class QuestToolViewModel : ToolViewModel, IQuestToolViewModel
{
    private readonly IQuestToolModel model;
    private readonly ToolPick<TQuest> quest = new(quest => Text(quest.ID), quest => $"Quest id: {quest.ID}");
    private readonly ToolPick<TNode> stage =
        new(node => Text(node.Stage), node => $"Stage: {node.Stage} ({node.Type} with id: {node.ID})");
    private readonly ModelItem<bool> canSend = new(false);

    public QuestToolViewModel(IQuestToolModel model) : base(model, "Quest", "Receiving quest data...")
    {
        this.model = model;
        quest.OnChosen += () =>
        {
            SetStatus(quest.Value is null ? "Select quest..." : "Select stage...");
            stage.Offer(quest.Value?.Nodes.OrderBy(node => node.Stage) ?? Enumerable.Empty<TNode>());
        };
        stage.OnChosen += () => canSend.Set(stage.Value is not null);
    }

    public IToolPick Quest => quest;

    public IToolPick Stage => stage;

    public IReadOnlyModelItem<bool> CanSend => canSend;

    // Sends the id of the node, not of the stage, because several nodes can have the same stage.
    public void Send() => model.Send(quest.Value!.ID, stage.Value!.ID);

    protected override void OnReady()
    {
        (string? selectedQuest, string? selectedStage) = (quest.Chosen.Value, stage.Chosen.Value);
        quest.Offer(model.Quests.OrderBy(quest => quest.ID));
        quest.Choose(selectedQuest);
        stage.Choose(selectedStage);
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
