namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Shows a dialogue with options for the player.</summary>
public interface IMenuNode : INodeWithEntityID, INodeWithEntityKey, INodeWithCount, IMenuNote
{
    ModelItemList<IOption> Options { get; }

    /// <summary>Adds an option and its transition.</summary>
    void CreateOption();

    void LoadOption(ushort localID, int id, ushort transitionID);

    /// <summary>Loads an option of an old project, in which options refer to transitions by <see cref="IElement.ID"/>.</summary>
    void LoadOption(ushort localID, int id, int transitionID);
}

/// <summary>Contains the speaker of a dialogue and the key of the spoken text.</summary>
public interface IMenuNote
{
    ModelItem<string?> NpcKey { get; }
    ModelItem<string?> NpcId { get; }
    ModelItem<bool> HasNpcIcon { get; }
}

public sealed class MenuNode(IdInfo ids) : Node(ids), IMenuNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.Menu;
    public ModelItem<string?> NpcKey { get; } = new(null);
    public ModelItem<string?> NpcId { get; } = new(null);
    public ModelItem<bool> HasNpcIcon { get; } = new(false);
    public ModelItemList<IOption> Options { get; } = [];

    public override void CreateTransition() => CreateTransition(EventFactory.DialogueOptionSelected);

    public void CreateOption() =>
        Options.Add(InternalFactory.CreateOption(UID, CreateTransition(EventFactory.DialogueOptionSelected)));

    public void LoadOption(ushort localID, int id, ushort transitionID) =>
        Options.Add(InternalFactory.LoadOption(localID, id, UID, Transitions.Single(transition => transition.LocalID == transitionID)));

    public void LoadOption(ushort localID, int id, int transitionID) =>
        Options.Add(InternalFactory.LoadOption(localID, id, UID, Transitions.Single(transition => transition.ID == transitionID)));

    public void SetEntityID(string? entityID) => NpcId.Set(entityID);

    public string? GetEntityID() => NpcId.Value;

    public void SetEntityKey(string? entityKey) => NpcKey.Set(entityKey);

    public string? GetEntityKey() => NpcKey.Value;

    public void SetCount(int count) => HasNpcIcon.Set(count != 0);

    public int GetCount() => HasNpcIcon.Value ? 1 : 0;
}
