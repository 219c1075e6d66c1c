namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>A stretch without forks. The first of its waypoints that a rule speaks of decides for all of it.</summary>
/// <param name="rules">Those that must be kept.</param>
/// <param name="start">The first waypoint to be judged: the node that is checked says nothing about the way to it.</param>
internal sealed class Path(IReadOnlyList<Rule> rules, int start)
{
    private readonly List<Waypoint> waypoints = [];
    private int resulted = -1;

    public Status Status { get; set; }

    public int Count => waypoints.Count;

    public Waypoint this[int index] => waypoints[index];

    public void Add(Waypoint waypoint) => waypoints.Add(waypoint);

    public void Validate()
    {
        for (int index = start; index < waypoints.Count; index++)
        {
            Status found = Judge(index);
            if (found == Status.Undefined) continue;

            if (Status == Status.Undefined) Status = found;
            if (found != Status) return;
            resulted = index;
        }
    }

    /// <summary>What the path says to a way that joins it at this waypoint, behind which the judgement may already lie.</summary>
    public Status GetStatus(int index) => index > resulted ? Status.Undefined : Status;

    public string ToString(string arrow)
    {
        IEnumerable<string> steps = waypoints.Select((waypoint, index) => $"{Judge(index).Tag()}(Stage: {waypoint.Node.Stage})");
        return $"{Status.Tag()}Path: {(waypoints.Count == 0 ? "No waypoints" : string.Join(arrow, steps))}";
    }

    private Status Judge(int index) => index < start ? Status.Undefined : waypoints[index].Validate(rules);
}
