using Brassfold.Cinderlot.ViewModel.CellContent;

namespace Brassfold.Cinderlot.ViewModel.Quests;

public interface IDialogueNoteViewModel;

public interface IBaseReplicViewModel : IDialogueNoteViewModel
{
    string Key { get; }

    /// <summary>Whether a throw of the dice comes with it.</summary>
    bool HasRandomCheck { get; }
}

public interface IReplicViewModel : IBaseReplicViewModel
{
    /// <summary>What the line asked of the player, if anything.</summary>
    IDialogueNoteConditionViewModel? Condition { get; }
}

public interface IDialogueNoteConditionViewModel
{
    string Key { get; }

    /// <summary>What stands in the gaps of its text.</summary>
    IReadOnlyList<string> Values { get; }
}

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
public sealed class ReplicViewModel(string key, IDialogueNoteConditionViewModel? condition = null, bool hasRandomCheck = false)
    : IReplicViewModel
{
    public string Key => key;

    public IDialogueNoteConditionViewModel? Condition => condition;

    public bool HasRandomCheck => hasRandomCheck;
}

/// <summary>What a line of the player asked of him.</summary>
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public sealed class DialogueNoteConditionViewModel(string key, IEnumerable<string> values) : IDialogueNoteConditionViewModel
{
    public string Key => key;

    public IReadOnlyList<string> Values { get; } = [.. values];
}

/// <summary>A line of somebody else.</summary>
public sealed class NpcReplicViewModel(string key, string npcID, string npcIcon, bool hasNpcIcon, bool hasRandomCheck = false)
    : INpcReplicViewModel
{
    public string Key => key;

    public string NpcID => npcID;

    public string NpcIcon => npcIcon;

    public bool HasNpcIcon => hasNpcIcon;

    public bool HasRandomCheck => hasRandomCheck;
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
