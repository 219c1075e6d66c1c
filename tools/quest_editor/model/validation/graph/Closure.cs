namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>Contains the loops in which a path ends.</summary>
internal sealed class Closure
{
    private readonly List<Loop> loops = [];

    public IReadOnlyList<Loop> All => loops;

    /// <summary>The combined result of the loops. Undefined if one of them has no result yet or is invalid.</summary>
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
