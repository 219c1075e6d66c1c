using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Moves the car to a location. If the quest defines a cell other than (0, 0), the car is placed on this cell.</summary>
public sealed class GoToLocationNode(ushort id, int stage, string locationID, IPosition position, IReadOnlyList<ITransition> transitions)
    : Node(id, stage, transitions)
{
    protected override void AddContent(QuestInfo info) =>
        info.GotoLocation = new GotoLocationInfo(locationID, position is { X: 0, Y: 0 } ? null : position);
}
