namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>A stretch without forks. The first of its waypoints that a rule speaks of decides for all of it.</summary>
internal sealed class Path
{
    private readonly List<Waypoint> waypoints = [];
    private readonly List<Status> statuses = [];
    private int resulted = -1;

    public Status Status { get; set; }

    public int Count => waypoints.Count;

    public Waypoint this[int index] => waypoints[index];

    public void Add(Waypoint waypoint) => waypoints.Add(waypoint);

    /// <param name="rules">Those that must be kept.</param>
    /// <param name="start">The first waypoint to be judged: the node that is checked says nothing about the way to it.</param>
    public void Validate(IReadOnlyList<Rule> rules, int start)
    {
        bool agreed = true;
        for (int index = 0; index < waypoints.Count; index++)
        {
            Status found = index < start ? Status.Undefined : waypoints[index].Validate(rules);
            statuses.Add(found);
            if (found == Status.Undefined) continue;

            if (Status == Status.Undefined) Status = found;
            agreed &= found == Status;
            if (agreed) resulted = index;
        }
    }

    /// <summary>What the path says to a way that joins it at this waypoint, behind which the judgement may already lie.</summary>
    public Status GetStatus(int index) => index > resulted ? Status.Undefined : Status;

    public string ToString(string arrow)
    {
        IEnumerable<string> steps = waypoints.Select((waypoint, index) => $"{statuses[index].Tag()}(Stage: {waypoint.Node.Stage})");
        return $"{Status.Tag()}Path: {(waypoints.Count == 0 ? "No waypoints" : string.Join(arrow, steps))}";
    }
}
