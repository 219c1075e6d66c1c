using Cinderlot.Engine.Platform;
using Layout = Data.Quests.Builder;

namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>The editor's two files: the project, and where its quests and nodes lie on the canvas.</summary>
public interface IData : Quests.IData
{
    /// <summary>The places as the file has them, last read or written.</summary>
    IReadOnlyModelItem<Layout.Editor> StoredLayout { get; }

    /// <summary>Whether the quest's nodes lie elsewhere than in the file. Where its sheet was left is no work that could be lost.</summary>
    bool HasMovedNodes(IQuest quest);

    void Save(ISelector selectorModel);

    /// <summary>The quests whose nodes another editor or a merge has moved in the file since.</summary>
    ushort[] FindForeignMoves();

    /// <summary>Moves the quests and nodes that the file knows. The others stay where they are.</summary>
    Task LoadAsync(ISelector selectorModel);
}

public sealed class Data(IDevice device, INestedStateMachine windows) : Quests.Data(device), IData
{
    private readonly ModelItem<Layout.Editor> storedLayout = new(new Layout.Editor());
    private Layout.Editor lastRead = new();

    /// <summary>May have reached the file before <see cref="StoredLayout"/> tells of it.</summary>
    private Layout.Editor? lastSaved;

    /// <summary>Word for word what the file held, with places of nodes that the project no longer has.</summary>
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

    public ushort[] FindForeignMoves()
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
        // A broken layout has to show before the project takes the place of the one that the designer has.
        lastRead = await Read<Layout.Editor>(LayoutFile);
        await base.LoadAsync(modelManager);
    }

    /// <remarks>Waits for nothing: a save that came between the project and its places would write them all as zero.</remarks>
    public Task LoadAsync(ISelector selectorModel)
    {
        foreach (Layout.Quest saved in lastRead.Quests)
        {
            IQuest? quest = selectorModel.All.FirstOrDefault(quest => IsMeant(quest.Target, saved.LocalID, saved.ID));
            if (quest is null) continue;

            quest.UpdatePosition(new Vector2(saved.PositionX, saved.PositionY));
            foreach (Layout.Node place in saved.Nodes)
            {
                quest.Nodes.FirstOrDefault(node => IsMeant(node.Target, place.LocalID, place.ID))
                    ?.UpdatePosition(new Vector2(place.PositionX, place.PositionY));
            }
        }
        known = lastRead;
        storedLayout.Set(Describe(selectorModel));
        return Task.CompletedTask;
    }

    protected override void OnSaveFailed(Exception failure)
    {
        base.OnSaveFailed(failure);

        // With a full disk both files fail, and the first has opened the window already.
        windows.Event(new ErrorEventArgs($"The project could not be saved. {failure.Message}"), requireTransition: false);
    }

    private static bool HasMoved(Layout.Quest quest, Layout.Editor before) =>
        quest.Nodes.Except(before.Quests.Find(each => each.LocalID == quest.LocalID && each.ID == quest.ID)?.Nodes ?? []).Any();

    private static bool IsMeant(IElement element, ushort localID, int id) => localID != 0 ? element.LocalID == localID : element.ID == id;

    private static Layout.Editor Describe(ISelector selectorModel) => new() { Quests = [.. selectorModel.All.Select(Describe)] };

    private static Layout.Quest Describe(IQuest quest) => new()
    {
        LocalID = quest.Target.LocalID,
        Nodes = [.. quest.Nodes.OrderBy(node => node.Target.NodeType == NodeTypeEnum.Root).Select(Describe)], // as in the project's file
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
