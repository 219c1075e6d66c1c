using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Unlocks one building of the town, or all of them.</summary>
public sealed class UnlockBuildingNode(ushort id, int stage, string buildingID, IReadOnlyList<ITransition> transitions)
    : Node(id, stage, transitions)
{
    public const string ALL = "all";

    private readonly BuildingType? building = buildingID == ALL ? null : Parse(id, buildingID);

    protected override void AddContent(QuestInfo info) => info.Building = building is { } one ? new BuildingInfo(one) : new BuildingInfo();

    private static BuildingType Parse(ushort id, string buildingID) => Enum.TryParse(buildingID, ignoreCase: true, out BuildingType parsed)
        ? parsed
        : throw new InvalidDataException($"Invalid node {id} `{buildingID}` is neither `{ALL}` nor a building");
}
