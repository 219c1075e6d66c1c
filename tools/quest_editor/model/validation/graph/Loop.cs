namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>The end of a path at a step that has been walked before, from where on that other path tells the rest.</summary>
internal sealed class Loop(Waypoint waypoint)
{
    public Status Status { get; set; }

    public Graph Graph => waypoint.Passed.Graph!;

    public void Validate()
    {
        if (Status == Status.Insignificant) return;
        if (Graph.GetStatus(waypoint.Passed.Index) is var found and not Status.Undefined) Status = found;
    }

    public override string ToString() => $"{Status.Tag()}(Stage: {waypoint.Node.Stage})";
}
