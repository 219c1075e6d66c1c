using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Unlocks designs in the workshop.</summary>
public sealed class GiveBlueprintsNode(
    ushort id,
    int stage,
    IReadOnlyDictionary<string, int> blueprints,
    IReadOnlyList<ITransition> transitions) : Node(id, stage, transitions)
{
    private readonly Dictionary<string, int> blueprints = new(blueprints);

    protected override void AddContent(QuestInfo info) => info.AddBlueprints = new(blueprints);
}
