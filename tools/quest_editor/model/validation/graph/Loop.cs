namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>The end of a path at a step that has already been visited. The result from that step on is used if it is significant.</summary>
internal sealed class Loop(Waypoint waypoint)
{
    public Status Status { get; private set; }

    private Graph Graph => waypoint.Visited.Graph!;

    private int Index => waypoint.Visited.Index;

    public void Validate(Graph owner) => Status = Graph.IsInsignificantTo(owner) ? Status.Insignificant : Graph.GetStatus(Index);

    public bool IsValid() => Graph.IsValidFrom(Index);

    public override string ToString() => $"{Status.Tag()}(Stage: {waypoint.Node.Stage})";
}
