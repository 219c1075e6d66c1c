using QuestData = Data;

namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Adds the data of the editor to a quest, such as positions and the saved state.</summary>
public interface IQuest : IPositionable, IDisposable
{
    Quests.IQuest Target { get; }

    /// <summary>Whether the quest is unchanged since the last load or save. Positions on the canvas do not count.</summary>
    IReadOnlyModelItem<bool> Saved { get; }

    IReadOnlyModelItem<bool> IsHidden { get; }
    IReadOnlyModelItemList<ITag> Tags { get; }
    IReadOnlyModelItemList<INode> Nodes { get; }

    void CreateNode(NodeTypeEnum type);

    /// <summary>Deletes the node without checking for references.</summary>
    void DeleteNode(ushort nodeID);

    void SetHidden(bool value);
}

/// <summary>
/// Wraps a quest and its nodes for the editor. It must be created before the quest has nodes, because only nodes that are added later are
/// wrapped.
/// </summary>
public sealed class Quest : IQuest
{
    private readonly IReadOnlyModelItem<QuestData.Project?> stored;
    private readonly ModelItem<bool> saved = new(false);
    private readonly ModelItemList<INode> nodes = [];
    private readonly ModelItem<Vector2> position = new(Vector2.Zero);
    private ChangeListener? changes;

    /// <param name="target">The quest of the project.</param>
    /// <param name="stored">The project as last loaded or saved.</param>
    public Quest(Quests.IQuest target, IReadOnlyModelItem<QuestData.Project?> stored)
    {
        Target = target;
        this.stored = stored;

        stored.Bind(OnStored);
        target.Nodes.BindToAddItem(Add);
        target.Nodes.BindToRemoveItem(Remove);
    }

    public Quests.IQuest Target { get; }

    public IReadOnlyModelItem<bool> Saved => saved;

    public IReadOnlyModelItem<bool> IsHidden => Target.Hidden;

    public IReadOnlyModelItemList<ITag> Tags { get; } = new ModelItemList<ITag>([new Tag("non repeatable", "#005")]);

    public IReadOnlyModelItemList<INode> Nodes => nodes;

    public IReadOnlyModelItem<Vector2> Position => position;

    public void CreateNode(NodeTypeEnum type) => Target.CreateNode(type);

    public void DeleteNode(ushort nodeID) => Target.DeleteNode(nodeID);

    public void SetHidden(bool value) => Target.Hidden.Set(value);

    public void UpdatePosition(Vector2 position) => this.position.Set(position);

    public void Dispose()
    {
        stored.Unbind(OnStored);
        Target.Nodes.UnbindToAddItem(Add);
        Target.Nodes.UnbindToRemoveItem(Remove);
    }

    private void Add(Quests.INode node) => nodes.Add(NodeFactory.Create(node));

    private void Remove(Quests.INode node) => nodes.Remove(nodes.Single(wrapper => wrapper.Target == node));

    private void OnStored()
    {
        // Observes the quest only after the first load or save, because each observed change causes a comparison with the stored quest.
        changes ??= new ChangeListener(Target, CompareWithFile);
        CompareWithFile();
    }

    private void CompareWithFile()
    {
        QuestData.Quest? record = stored.Value?.Quests.FirstOrDefault(record => record.LocalID == Target.LocalID);
        saved.Set(record is not null && record.Equals(ProjectWriter.Write(Target)));
    }
}
