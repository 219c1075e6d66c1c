using Brassfold.Cinderlot.ViewModel.CellContent;

namespace Brassfold.Cinderlot.ViewModel.Quests;

public interface IDialogueNoteViewModel;

public interface IBaseReplicViewModel : IDialogueNoteViewModel
{
    string Key { get; }
}

public interface IReplicViewModel : IBaseReplicViewModel;

public interface INpcReplicViewModel : IBaseReplicViewModel
{
    /// <summary>The key of the speaker's name.</summary>
    string NpcID { get; }

    string NpcIcon { get; }
    bool HasNpcIcon { get; }
}

public interface IItemsNoteViewModel : IDialogueNoteViewModel
{
    IReadOnlyList<ICellContentBaseViewModel> Items { get; }
    IReadOnlyList<ICurrencyCellContentViewModel> Currencies { get; }
    IReadOnlyList<IResourceCellContentViewModel> Resources { get; }
}

public interface IAddedItemsNoteViewModel : IItemsNoteViewModel;

public interface IConsumedItemsNoteViewModel : IItemsNoteViewModel;

public interface IAddedWorkplacesNoteViewModel : IDialogueNoteViewModel
{
    IReadOnlyDictionary<ResourceEnum, int> Workplaces { get; }
}

public interface IBuildingsOpenedNoteViewModel : IDialogueNoteViewModel
{
    IReadOnlyList<BuildingType> Buildings { get; }
}

public interface IChangeHpNoteViewModel : IDialogueNoteViewModel
{
    int Value { get; }
    IReadOnlyList<IHeroQuestDialogueCellContentViewModel> Heroes { get; }
}

/// <summary>A line of the player.</summary>
public sealed class ReplicViewModel(string key) : IReplicViewModel
{
    public string Key => key;
}

/// <summary>A line of somebody else.</summary>
public sealed class NpcReplicViewModel(string key, string npcID, string npcIcon, bool hasNpcIcon) : INpcReplicViewModel
{
    public string Key => key;

    public string NpcID => npcID;

    public string NpcIcon => npcIcon;

    public bool HasNpcIcon => hasNpcIcon;
}

/// <summary>The manor has room for more workers.</summary>
public sealed class AddedWorkplacesNoteViewModel(IReadOnlyDictionary<ResourceEnum, int> workplaces) : IAddedWorkplacesNoteViewModel
{
    public IReadOnlyDictionary<ResourceEnum, int> Workplaces => workplaces;
}

/// <summary>Buildings of the town have opened.</summary>
public sealed class BuildingsOpenedNoteViewModel(IReadOnlyList<BuildingType> buildings) : IBuildingsOpenedNoteViewModel
{
    public IReadOnlyList<BuildingType> Buildings => buildings;
}
