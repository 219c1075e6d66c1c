namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>The end of a path at a step that has been walked before, from where on that other path tells the rest.</summary>
internal sealed class Loop(Waypoint waypoint, Graph graph, int index)
{
    public Status Status { get; set; }

    public Graph Graph => graph;

    public void Validate()
    {
        if (Status == Status.Insignificant) return;
        if (graph.GetStatus(index) is var found and not Status.Undefined) Status = found;
    }

    public override string ToString() => $"{Status.Tag()}(Stage: {waypoint.Node.Stage})";
}
