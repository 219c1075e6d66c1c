namespace Brassfold.Cinderlot.Model.Quests.Builder;

public sealed partial class Editor(INestedStateMachine stateMachine, IHolder manager, IValidationInfosWindowModel validationInfosWindow)
    : IEditor
{
    private readonly ModelItem<ushort> id = new(0);
    private readonly ModelItem<string?> name = new(null);
    private readonly ModelItem<bool> appearInLog = new(false);
    private readonly ModelItem<string?> titleKey = new(null);
    private readonly ModelItem<string?> descriptionKey = new(null);
    private readonly ModelItem<string?> locationKey = new(null);
    private readonly ModelItemList<INode> nodes = [];
    private readonly ModelItem<Vector2> position = new(Vector2.Zero);
    private IQuest? quest;

    public event Action<IQuest>? OnQuestLoaded;

    public IReadOnlyModelItem<ushort> Id => id;
    public IReadOnlyModelItem<string?> Name => name;
    public IReadOnlyModelItem<bool> AppearInLog => appearInLog;
    public IReadOnlyModelItem<string?> TitleKey => titleKey;
    public IReadOnlyModelItem<string?> DescriptionKey => descriptionKey;
    public IReadOnlyModelItem<string?> LocationKey => locationKey;
    public IReadOnlyModelItemList<INode> Nodes => nodes;
    public IReadOnlyModelItem<Vector2> Position => position;
    public IReadOnlyModelItemList<IEvent> Events => manager.Events;

    private IQuest Quest => quest ?? throw new InvalidOperationException("No quest is open");

    public void LoadQuest(IQuest quest)
    {
        if (quest == this.quest) return;
        if (this.quest is { } previous) Unload(previous);

        nodes.ClearCollection();
        nodes.AddRange(quest.Nodes);
        this.quest = quest;

        quest.Target.Name.Bind(name.Set, invokeOnStart: true);
        quest.Target.AppearInLog.Bind(appearInLog.Set, invokeOnStart: true);
        quest.Target.TitleKey.Bind(titleKey.Set, invokeOnStart: true);
        quest.Target.DescriptionKey.Bind(descriptionKey.Set, invokeOnStart: true);
        quest.Target.LocationKey.Bind(locationKey.Set, invokeOnStart: true);
        quest.Nodes.BindToAddItem(nodes.Add);
        quest.Nodes.BindToRemoveItem(nodes.Remove);
        quest.Position.Bind(position.Set, invokeOnStart: true);

        id.Set(quest.Target.LocalID);
        OnQuestLoaded?.Invoke(quest);
    }

    public void SetName(string? name)
    {
        if (!string.IsNullOrEmpty(name)) Quest.Target.Name.Set(name);
    }

    public void SetAppearInLog(bool appear) => Quest.Target.AppearInLog.Set(appear);

    public void SetTitleKey(string? key) => SetKey(Quest.Target.TitleKey, key);

    public void SetDescriptionKey(string? key) => SetKey(Quest.Target.DescriptionKey, key);

    public void SetLocationKey(string? key) => SetKey(Quest.Target.LocationKey, key);

    public void CreateNode(NodeTypeEnum type) => Quest.CreateNode(type);

    public void DeleteNode(ushort nodeID)
    {
        Quests.INode node = FindNode(nodeID)?.Target
            ?? throw new InvalidOperationException($"Cannot remove node with id {nodeID}. Specified event does not exist");

        string name = $"{node.NodeType}Node with id {nodeID}";
        string[] references = References.ToNode(Quest.Target, nodeID);
        if (references.Length > 0) ShowError(References.DescribeRefusal(name, references));
        else if (node.ReadOnly.Value)
        {
            string advice = node.Legacy.Value ? "" : " Use \"Set legacy\" instead.";
            ShowError($"{name} cannot be removed. It is released, so players can be at this node.{advice}");
        }
        else Quest.DeleteNode(nodeID);
    }

    public void UpdatePosition(Vector2 position) => quest?.UpdatePosition(position);

    public void SendError(string message)
    {
        // Nothing to do: the text field itself shows why it has rejected the input.
    }

    public void ShowValidationErrors() => validationInfosWindow.ShowErrors(id.Value);

    public void ShowValidationWarnings() => validationInfosWindow.ShowWarnings(id.Value);

    private static void SetKey(ModelItem<string?> item, string? key)
    {
        if (string.IsNullOrEmpty(key) || Helper.IsLocalizationKeyValid(key)) item.Set(key);
    }

    private void ShowError(string message) => stateMachine.Event(new ErrorEventArgs(message));

    private INode? FindNode(ushort id) => nodes.FirstOrDefault(node => node.Target.LocalID == id);

    private void Unload(IQuest quest)
    {
        quest.Target.Name.Unbind(name.Set);
        quest.Target.AppearInLog.Unbind(appearInLog.Set);
        quest.Target.TitleKey.Unbind(titleKey.Set);
        quest.Target.DescriptionKey.Unbind(descriptionKey.Set);
        quest.Target.LocationKey.Unbind(locationKey.Set);
        quest.Nodes.UnbindToAddItem(nodes.Add);
        quest.Nodes.UnbindToRemoveItem(nodes.Remove);
        quest.Position.Unbind(position.Set);
    }
}
