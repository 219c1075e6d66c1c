namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>A stretch without forks. The first of its waypoints that a rule speaks of decides for all of it.</summary>
/// <param name="rules">Those that must be kept.</param>
/// <param name="start">The first waypoint to be judged: the node that is checked says nothing about the way to it.</param>
internal sealed class Path(IReadOnlyList<Rule> rules, int start)
{
    private readonly List<Waypoint> waypoints = [];
    private readonly List<(int Index, Status Status)> judged = [];

    public Status Status { get; set; }

    public int Count => waypoints.Count;

    public Waypoint this[int index] => waypoints[index];

    public void Add(Waypoint waypoint) => waypoints.Add(waypoint);

    public void Validate()
    {
        for (int index = start; index < waypoints.Count; index++)
        {
            if (waypoints[index].Validate(rules) is var found and not Status.Undefined) judged.Add((index, found));
        }

        Status = GetStatus(start);
    }

    /// <summary>What the path says to a way that joins it at this waypoint.</summary>
    public Status GetStatus(int index)
    {
        foreach ((int place, Status status) in judged)
        {
            if (place >= index) return status;
        }

        return Status.Undefined;
    }

    public string ToString(string arrow)
    {
        IEnumerable<string> steps = waypoints.Select(
            (waypoint, index) => $"{judged.Find(each => each.Index == index).Status.Tag()}(Stage: {waypoint.Node.Stage})");
        return $"{Status.Tag()}Path: {(waypoints.Count == 0 ? "No waypoints" : string.Join(arrow, steps))}";
    }
}
