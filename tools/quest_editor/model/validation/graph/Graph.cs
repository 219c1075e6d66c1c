using System.Text;

namespace Brassfold.Cinderlot.Model.Quests.Validation.Graph;

/// <summary>Represents a path and all its branches.</summary>
/// <remarks>
/// At a fork, each transition that has not been visited yet starts a new branch. A transition that has already been visited becomes a loop,
/// so each step of a quest occurs only once in the tree.
/// </remarks>
internal sealed class Graph
{
    private const int DepthStep = 2;

    private readonly Search search;
    private readonly Node root;
    private readonly int number;
    private int lastNumber;
    private bool wasChecked;

    public Graph(Node root, bool reversed, Coverage coverage, IReadOnlyList<Rule> rules) : this(root, new Search(reversed, coverage, rules))
    {
        // A backward path starts with the node itself, a forward path with the first transition.
        if (reversed) Path.Add(new Waypoint(root));
        Build();
    }

    private Graph(Node root, Search search)
    {
        this.root = root;
        this.search = search;
        number = search.Graphs++;
        Path = new Path(search.Rules, start: number == 0 ? 1 : 0);
    }

    public Path Path { get; }

    public Forks Forks { get; } = new();

    private Closure Loops { get; } = new();

    /// <summary>
    /// Validates this path and its branches. The loops determine the result only if no rule matches a step of the path itself.
    /// </summary>
    public void Validate()
    {
        Path.Validate();
        Loops.Validate(this);
        if (Path.Status == Status.Undefined) Path.Status = Loops.Status;
        Forks.Validate();
    }

    /// <summary>Returns the result of the path or, if it is undefined, the result of its branches.</summary>
    public Status GetStatus(Coverage coverage) => Path.Status == Status.Undefined ? Forks[coverage] : Path.Status;

    /// <summary>Returns the result for another path that joins this one at the given step.</summary>
    public Status GetStatus(int index)
    {
        if (Path.GetStatus(index) is var own and not Status.Undefined) return own;
        return Loops.Status is var ended and not Status.Undefined ? ended : Forks[Coverage.All];
    }

    /// <summary>Whether all paths from the given step on satisfy the rules. A loop alone does not violate them.</summary>
    public bool IsValidFrom(int index)
    {
        if (Path.GetStatus(index) is var own and not Status.Undefined) return own == Status.Valid;
        if (wasChecked) return true;

        wasChecked = true;
        bool isEnd = Loops.All.Count == 0 && Forks.Branches.Count == 0;
        return !isEnd && Loops.All.All(loop => loop.IsValid()) && Forks.Branches.All(branch => branch.IsValidFrom(0));
    }

    /// <summary>
    /// Whether the result of this path cannot influence the result of <paramref name="other"/>. This is the case if the other path is
    /// this one or one of its branches, or if the result of this path is <see cref="Status.Insignificant"/>.
    /// </summary>
    public bool IsInsignificantTo(Graph other) =>
        Path.Status == Status.Insignificant || (other.number >= number && other.number <= lastNumber);

    public override string ToString()
    {
        var text = new StringBuilder($"Path Tree: {{ Node: {{ Id: {root.Source.LocalID}, Stage: {root.Stage} }}");
        text.Append($", Type: {(search.Reversed ? "INTO" : "FROM")}, Graph: {{\r\n");
        Write(text, DepthStep);
        return text.Append('}').ToString();
    }

    private void Build()
    {
        List<Waypoint> next = GetNext();
        while (next is [Waypoint only] && !WasVisited(only))
        {
            Add(only);
            next = GetNext();
        }

        foreach (Waypoint step in next)
        {
            if (WasVisited(step))
            {
                Loops.Add(new Loop(step));
                continue;
            }

            var branch = new Graph(step.Node, search);
            Forks.Add(branch);
            branch.Add(step);
            branch.Build();
        }

        lastNumber = search.Graphs - 1;
    }

    private void Add(Waypoint step)
    {
        step.Visited = (this, Path.Count);
        Path.Add(step);
    }

    private bool WasVisited(Waypoint step) => step.Visited.Graph?.search == search;

    private List<Waypoint> GetNext()
    {
        if (Path.Count == 0) return root.Out;
        Waypoint last = Path[Path.Count - 1];
        return search.Reversed ? last.Node.In : last.Target?.Out ?? [];
    }

    private void Write(StringBuilder text, int depth)
    {
        string arrow = search.Reversed ? " <- " : " -> ";
        text.Append(' ', depth).Append(Path.ToString(arrow)).Append(arrow);
        if (Loops.All.Count > 0) text.Append(Loops);
        else if (Forks.Branches.Count > 0) text.Append(Forks[search.Coverage].Tag()).Append("Forks:");
        else text.Append(search.Reversed ? "Root;" : "Exit;");
        text.Append("\r\n");
        foreach (Graph branch in Forks.Branches) branch.Write(text, depth + DepthStep);
    }

    /// <summary>The settings of a search and the number of paths that it has found.</summary>
    private sealed class Search(bool reversed, Coverage coverage, IReadOnlyList<Rule> rules)
    {
        public bool Reversed => reversed;

        public Coverage Coverage => coverage;

        public IReadOnlyList<Rule> Rules => rules;

        public int Graphs { get; set; }
    }
}
