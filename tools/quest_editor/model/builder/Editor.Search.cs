namespace Brassfold.Cinderlot.Model.Quests.Builder;

public sealed partial class Editor
{
    /// <summary>The position of a found node's upper left corner, relative to the centre of the visible part of the canvas.</summary>
    private static readonly Vector2 FoundNodePosition = new(-200, 100);

    private List<NodeInfo> hits = [];
    private int searchIndex;
    private string search = "";
    private IQuest? searched;

    public event Action<ushort>? OnNodeFocused;

    public void FocusNode(ushort nodeId)
    {
        INode node = FindNode(nodeId) ?? throw new ArgumentException($"node with id:{nodeId} not found");
        UpdatePosition(FoundNodePosition - node.Position.Value);
        OnNodeFocused?.Invoke(nodeId);
    }

    public void OnSearchChange(string search)
    {
        this.search = search;
        searched = quest;
        string[] words = search.ToLowerInvariant().Split(' ', StringSplitOptions.RemoveEmptyEntries);
        hits = [.. nodes.Select(node => new NodeInfo(node)).Where(info => words.All(info.FilterKey.Contains))];
        searchIndex = 0;
        FocusHit();
    }

    public void SearchButtonNext() => Step(1);

    public void SearchButtonPrew() => Step(-1);

    /// <summary>Moves to the next or previous hit and skips deleted nodes. If there is none, stays at the current hit.</summary>
    private void Step(int direction)
    {
        if (searched != quest)
        {
            // The search field still contains the text from the previous quest, so this searches for it in the new quest.
            OnSearchChange(search);
            return;
        }

        int next = searchIndex + direction;
        while (IsHit(next) && !Exists(hits[next])) next += direction;
        if (IsHit(next)) searchIndex = next;
        FocusHit();
    }

    private void FocusHit()
    {
        if (IsHit(searchIndex) && Exists(hits[searchIndex])) FocusNode(hits[searchIndex].Node.Target.LocalID);
    }

    private bool IsHit(int index) => index >= 0 && index < hits.Count;

    private bool Exists(NodeInfo hit) => nodes.Contains(hit.Node);
}
