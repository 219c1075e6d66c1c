using Cinderlot.Engine.Platform;
using Layout = Data.Quests.Builder;

namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>
/// Reads and writes the two files of the editor: the quest project, and the scroll position and node positions of each quest's canvas.
/// </summary>
public interface IData : Quests.IData
{
    /// <summary>The canvas positions as last loaded from the file or saved to it.</summary>
    IReadOnlyModelItem<Layout.Editor> StoredLayout { get; }

    /// <summary>
    /// Whether the node positions of this quest differ from the last save or load. The scroll position of the canvas does not count.
    /// </summary>
    bool HasMovedNodes(IQuest quest);

    void Save(ISelector selectorModel);

    /// <summary>Finds quests whose nodes were moved or added in the file by another program, such as a second editor.</summary>
    ushort[] FindExternalMoves();

    /// <summary>Applies the stored positions to the quests and nodes. Elements without a stored position are not moved.</summary>
    Task LoadAsync(ISelector selectorModel);
}

public sealed class Data(IDevice device, INestedStateMachine windows) : Quests.Data(device), IData
{
    private readonly ModelItem<Layout.Editor> storedLayout = new(new Layout.Editor());
    private Layout.Editor lastRead = new();

    /// <summary>
    /// The positions of the last save. During a save, the file can already contain them while <see cref="StoredLayout"/> is still old. They
    /// must not be reported as changes by another program. Null after a load.
    /// </summary>
    private Layout.Editor? lastSaved;

    /// <summary>The unchanged content of the file, including positions of nodes that have been deleted from the project.</summary>
    private Layout.Editor known = new();

    public IReadOnlyModelItem<Layout.Editor> StoredLayout => storedLayout;

    private string LayoutFile => GetPath("QuestEditorProject.json");

    public bool HasMovedNodes(IQuest quest) =>
        storedLayout.Value.Quests.Find(stored => stored.LocalID == quest.Target.LocalID)?.Nodes
            .SequenceEqual(Describe(quest).Nodes) != true;

    public void Save(ISelector selectorModel)
    {
        Layout.Editor layout = Describe(selectorModel);
        lastSaved = layout;
        Write(LayoutFile, layout).ContinueWithCallbacks(
            () =>
            {
                known = layout;
                storedLayout.Set(layout);
                Log.Info("Editor save complete");
            },
            OnSaveFailed);
    }

    public ushort[] FindExternalMoves()
    {
        if (!File.Exists(LayoutFile)) return [];

        Layout.Editor found = Task.Run(() => Read<Layout.Editor>(LayoutFile)).GetAwaiter().GetResult();
        return
        [
            .. from quest in found.Quests
               where HasMoved(quest, known) && (lastSaved is null || HasMoved(quest, lastSaved))
               select quest.LocalID,
        ];
    }

    public override async Task LoadAsync(Quests.IHolder modelManager)
    {
        // Read the positions first: if their file is damaged, the open project must stay as it is.
        lastRead = await Read<Layout.Editor>(LayoutFile);
        await base.LoadAsync(modelManager);
    }

    /// <remarks>Runs synchronously. Otherwise a save could start before the positions are applied and would write zeros.</remarks>
    public Task LoadAsync(ISelector selectorModel)
    {
        foreach (Layout.Quest saved in lastRead.Quests)
        {
            IQuest? quest = selectorModel.All.FirstOrDefault(quest => Matches(quest.Target, saved.LocalID, saved.ID));
            if (quest is null) continue;

            quest.UpdatePosition(new Vector2(saved.PositionX, saved.PositionY));
            foreach (Layout.Node place in saved.Nodes)
            {
                quest.Nodes.FirstOrDefault(node => Matches(node.Target, place.LocalID, place.ID))
                    ?.UpdatePosition(new Vector2(place.PositionX, place.PositionY));
            }
        }
        known = lastRead;
        lastSaved = null;
        storedLayout.Set(Describe(selectorModel));
        return Task.CompletedTask;
    }

    protected override void OnSaveFailed(Exception failure)
    {
        base.OnSaveFailed(failure);

        // If the disk is full, neither the project nor the canvas positions can be saved. The first failure has then already opened the
        // error window, so the second event may be ignored.
        windows.Event(new ErrorEventArgs($"The project could not be saved. {failure.Message}"), requireTransition: false);
    }

    private static bool HasMoved(Layout.Quest quest, Layout.Editor before) =>
        quest.Nodes.Except(before.Quests.Find(each => each.LocalID == quest.LocalID && each.ID == quest.ID)?.Nodes ?? []).Any();

    private static bool Matches(IElement element, ushort localID, int id) => localID != 0 ? element.LocalID == localID : element.ID == id;

    private static Layout.Editor Describe(ISelector selectorModel) => new() { Quests = [.. selectorModel.All.Select(Describe)] };

    private static Layout.Quest Describe(IQuest quest) => new()
    {
        LocalID = quest.Target.LocalID,
        // Root nodes come last, as in the project's file.
        Nodes = [.. quest.Nodes.OrderBy(node => node.Target.NodeType == NodeTypeEnum.Root).Select(Describe)],
        PositionX = quest.Position.Value.X,
        PositionY = quest.Position.Value.Y,
    };

    private static Layout.Node Describe(INode node) => new()
    {
        LocalID = node.Target.LocalID,
        PositionX = node.Position.Value.X,
        PositionY = node.Position.Value.Y,
    };
}
