namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>The end of a path at a step that has been walked before, from where on that other path tells the rest.</summary>
internal sealed class Loop(Waypoint waypoint)
{
    public Status Status { get; private set; }

    private Graph Graph => waypoint.Passed.Graph!;

    private int Index => waypoint.Passed.Index;

    public void Validate(Graph owner) => Status = Graph.IsInsignificantTo(owner) ? Status.Insignificant : Graph.GetStatus(Index);

    public bool IsKept() => Graph.IsKeptFrom(Index);

    public override string ToString() => $"{Status.Tag()}(Stage: {waypoint.Node.Stage})";
}
