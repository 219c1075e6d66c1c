using System.Text;

namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>A path with all that follows it.</summary>
/// <remarks>
/// A fork opens a path of its own for each way. A way that has been walked before ends in a loop, so every step of a quest stands in the
/// tree once, however many ways meet in it.
/// </remarks>
internal sealed class Graph
{
    private const int DepthStep = 2;

    private readonly Walk walk;
    private readonly Node root;
    private readonly int number;
    private int lastNumber;
    private bool isLeft;

    public Graph(Node root, bool reversed, Coverage coverage, IReadOnlyList<Rule> rules) : this(root, new Walk(reversed, coverage, rules))
    {
        // Backwards a path begins at the node itself, forwards at each of the ways out of it.
        if (reversed) Path.Add(new Waypoint(root));
        Build();
    }

    private Graph(Node root, Walk walk)
    {
        this.root = root;
        this.walk = walk;
        number = walk.Graphs++;
        Path = new Path(walk.Rules, start: number == 0 ? 1 : 0);
    }

    public Path Path { get; }

    public Forks Forks { get; } = new();

    private Closure Loops { get; } = new();

    /// <summary>Judges this path and those behind it. Loops decide only where no rule speaks of the path itself.</summary>
    public void Validate()
    {
        Path.Validate();
        Loops.Validate(this);
        if (Path.Status == Status.Undefined) Path.Status = Loops.Status;
        Forks.Validate();
    }

    /// <summary>What the path says, or else its forks.</summary>
    public Status GetStatus(Coverage coverage) => Path.Status == Status.Undefined ? Forks[coverage] : Path.Status;

    /// <summary>What the path says to a way that joins it at one of its waypoints.</summary>
    public Status GetStatus(int index)
    {
        if (Path.GetStatus(index) is var own and not Status.Undefined) return own;
        return Loops.Status is var ended and not Status.Undefined ? ended : Forks[Coverage.All];
    }

    /// <summary>Whether all ways from one of the waypoints on keep the rules. A circle does not break them by itself.</summary>
    public bool IsKeptFrom(int index)
    {
        if (Path.GetStatus(index) is var own and not Status.Undefined) return own == Status.Valid;
        if (isLeft) return true;

        isLeft = true;
        bool isEnd = Loops.All.Count == 0 && Forks.Ways.Count == 0;
        return !isEnd && Loops.All.All(loop => loop.IsKept()) && Forks.Ways.All(way => way.IsKeptFrom(0));
    }

    /// <summary>Whether the other path learns nothing here: it has come from here itself, or this one leads nowhere new either.</summary>
    public bool IsInsignificantTo(Graph other) =>
        Path.Status == Status.Insignificant || (other.number >= number && other.number <= lastNumber);

    public override string ToString()
    {
        var text = new StringBuilder($"Path Tree: {{ Node: {{ Id: {root.Source.LocalID}, Stage: {root.Stage} }}");
        text.Append($", Type: {(walk.Reversed ? "INTO" : "FROM")}, Graph: {{\r\n");
        Write(text, DepthStep);
        return text.Append('}').ToString();
    }

    private void Build()
    {
        List<Waypoint> next = GetNext();
        while (next is [Waypoint only] && !HasPassed(only))
        {
            Add(only);
            next = GetNext();
        }

        foreach (Waypoint step in next)
        {
            if (HasPassed(step))
            {
                Loops.Add(new Loop(step));
                continue;
            }

            var way = new Graph(step.Node, walk);
            Forks.Add(way);
            way.Add(step);
            way.Build();
        }

        lastNumber = walk.Graphs - 1;
    }

    private void Add(Waypoint step)
    {
        step.Passed = (this, Path.Count);
        Path.Add(step);
    }

    private bool HasPassed(Waypoint step) => step.Passed.Graph?.walk == walk;

    private List<Waypoint> GetNext()
    {
        if (Path.Count == 0) return root.Out;
        Waypoint last = Path[Path.Count - 1];
        return walk.Reversed ? last.Node.In : last.Target?.Out ?? [];
    }

    private void Write(StringBuilder text, int depth)
    {
        string arrow = walk.Reversed ? " <- " : " -> ";
        text.Append(' ', depth).Append(Path.ToString(arrow)).Append(arrow);
        if (Loops.All.Count > 0) text.Append(Loops);
        else if (Forks.Ways.Count > 0) text.Append(Forks[walk.Coverage].Tag()).Append("Forks:");
        else text.Append(walk.Reversed ? "Root;" : "Exit;");
        text.Append("\r\n");
        foreach (Graph way in Forks.Ways) way.Write(text, depth + DepthStep);
    }

    /// <summary>What all paths of one tree share.</summary>
    private sealed class Walk(bool reversed, Coverage coverage, IReadOnlyList<Rule> rules)
    {
        public bool Reversed => reversed;

        public Coverage Coverage => coverage;

        public IReadOnlyList<Rule> Rules => rules;

        public int Graphs { get; set; }
    }
}
