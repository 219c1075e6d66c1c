namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>Contains the loops of a path: its ends that lead back to steps which have already been visited.</summary>
internal sealed class Closure
{
    private readonly List<Loop> loops = [];

    public IReadOnlyList<Loop> All => loops;

    /// <summary>
    /// The combined result of all loops. Undefined if there are no loops, if one of them violates the rules, or if one has no result.
    /// </summary>
    public Status Status
    {
        get
        {
            if (loops.Count == 0 || loops.Exists(loop => loop.Status is Status.Undefined or Status.Invalid)) return Status.Undefined;
            return loops.Exists(loop => loop.Status == Status.Valid) ? Status.Valid : Status.Insignificant;
        }
    }

    public void Add(Loop loop) => loops.Add(loop);

    /// <summary>Reads the results of the paths to which the loops lead. A path that is validated later has no result yet.</summary>
    public void Validate(Graph owner)
    {
        foreach (Loop loop in loops) loop.Validate(owner);
    }

    public override string ToString() => $"{Status.Tag()}Loop: {string.Join(", ", loops)}";
}
