namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>The loops in which a path ends.</summary>
internal sealed class Closure
{
    private readonly List<Loop> loops = [];

    public IReadOnlyList<Loop> All => loops;

    /// <summary>What the loops say together; nothing while one of them is open or breaks the rules.</summary>
    public Status Status
    {
        get
        {
            if (loops.Count == 0 || loops.Exists(loop => loop.Status is Status.Undefined or Status.Invalid)) return Status.Undefined;
            return loops.Exists(loop => loop.Status == Status.Valid) ? Status.Valid : Status.Insignificant;
        }
    }

    public void Add(Loop loop) => loops.Add(loop);

    /// <summary>Asks the paths that the loops lead to. One that is judged later has no answer yet.</summary>
    public void Validate(Graph owner)
    {
        foreach (Loop loop in loops) loop.Validate(owner);
    }

    public override string ToString() => $"{Status.Tag()}Loop: {string.Join(", ", loops)}";
}
