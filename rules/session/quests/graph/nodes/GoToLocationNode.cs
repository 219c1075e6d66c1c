using Brassfold.Cinderlot.Lib.Model.Quests;

namespace Brassfold.Cinderlot.Lib.Storage.Quests;

/// <summary>Moves the car to a location and, unless the cell is (0, 0), to a cell of it.</summary>
public sealed class GoToLocationNode(ushort id, int stage, string locationID, IPosition position, IReadOnlyList<ITransition> transitions)
    : Node(id, stage, transitions)
{
    protected override void AddContent(QuestInfo info) =>
        info.GotoLocation = new GotoLocationInfo(locationID, position is { X: 0, Y: 0 } ? null : position);
}
