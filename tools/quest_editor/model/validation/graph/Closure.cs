namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>The loops in which a path ends.</summary>
internal sealed class Closure(Graph owner)
{
    private readonly List<Loop> loops = [];
    private bool opened;

    public Status Status { get; private set; }

    public int Count => loops.Count;

    public void Add(Loop loop) => loops.Add(loop);

    /// <summary>Asks the paths that the loops lead to. One that is judged later has no answer yet.</summary>
    public void ValidateLoops()
    {
        foreach (Loop loop in loops)
        {
            if (loop.Graph.IsInsignificantTo(owner)) loop.Status = Status.Insignificant;
            loop.Validate();
        }
    }

    /// <summary>What the loops say together; nothing while one of them is open or breaks the rules.</summary>
    public Status GetLoopsStatus()
    {
        if (loops.Count == 0 || loops.Exists(loop => loop.Status is Status.Undefined or Status.Invalid)) return Status.Undefined;
        return loops.Exists(loop => loop.Status == Status.Valid) ? Status.Valid : Status.Insignificant;
    }

    /// <summary>Follows the loops and then the forks once more when all is judged, up to the first that does not keep the rules.</summary>
    /// <returns>False when the walk has come back to a place that it is still in, or where it has stopped before.</returns>
    public bool Validate()
    {
        if (opened) return false;

        opened = true;
        Status = owner.Path.Status;
        if (Status != Status.Undefined) return true;

        foreach (Loop loop in loops)
        {
            loop.Validate();
            if (loop.Status != Status.Undefined) Status = loop.Status;
            else if (loop.Graph.Loops.Validate()) Status = loop.Graph.Loops.Status;
            else continue;

            if (Status is Status.Undefined or Status.Invalid) return true;
        }

        foreach (Graph child in owner.Forks.Ways)
        {
            if (!child.Loops.Validate()) continue;

            Status = child.Loops.Status;
            if (Status is Status.Undefined or Status.Invalid) return true;
        }

        opened = false;
        return true;
    }

    public override string ToString() => $"{Status.Tag()}Loop: {string.Join(", ", loops)}";
}
