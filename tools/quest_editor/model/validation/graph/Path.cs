namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>Represents a sequence of steps without forks. The first step that matches a rule determines the result.</summary>
/// <param name="rules">The rules to check.</param>
/// <param name="start">
/// The index of the first step to check. In the first path of a search, this skips the node from which the search starts, because the
/// rules are about the steps before or after this node.
/// </param>
internal sealed class Path(IReadOnlyList<Rule> rules, int start)
{
    private readonly List<Waypoint> waypoints = [];
    private readonly List<(int Index, Status Status)> results = [];

    public Status Status { get; set; }

    public int Count => waypoints.Count;

    public Waypoint this[int index] => waypoints[index];

    public void Add(Waypoint waypoint) => waypoints.Add(waypoint);

    public void Validate()
    {
        for (int index = start; index < waypoints.Count; index++)
        {
            if (waypoints[index].Validate(rules) is var found and not Status.Undefined) results.Add((index, found));
        }

        Status = GetStatus(start);
    }

    /// <summary>Returns the result of the steps from this index on. It also applies to other paths that join here.</summary>
    public Status GetStatus(int index)
    {
        foreach ((int place, Status status) in results)
        {
            if (place >= index) return status;
        }

        return Status.Undefined;
    }

    public string ToString(string arrow)
    {
        IEnumerable<string> steps = waypoints.Select(
            (waypoint, index) => $"{results.Find(each => each.Index == index).Status.Tag()}(Stage: {waypoint.Node.Stage})");
        return $"{Status.Tag()}Path: {(waypoints.Count == 0 ? "No waypoints" : string.Join(arrow, steps))}";
    }
}
