using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Locks, unlocks, hides or shows one location, or unlocks all of them.</summary>
public sealed class UnlockLocationNode(ushort id, int stage, string locationID, int flags, IReadOnlyList<ITransition> transitions)
    : Node(id, stage, transitions)
{
    public const string ALL = "all";

    protected override void AddContent(QuestInfo info) =>
        info.Location = locationID == ALL ? new LocationInfo() : new LocationInfo(locationID, flags);
}
