using Brassfold.Cinderlot.ViewModel.CellContent;

namespace Brassfold.Cinderlot.ViewModel.Quests;

public interface IDialogueNoteViewModel;

public interface IBaseReplicViewModel : IDialogueNoteViewModel
{
    string Key { get; }

    /// <summary>Whether the result of this line of dialogue depends on chance.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    bool HasRandomCheck { get; }
}

public interface IReplicViewModel : IBaseReplicViewModel
{
    /// <summary>The condition that the player had to meet to say this line of dialogue, or null.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    IDialogueNoteConditionViewModel? Condition { get; }
}

public interface IDialogueNoteConditionViewModel
{
    string Key { get; }

    /// <summary>The values for the placeholders in the text.</summary>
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

/// <summary>View-model of a line of dialogue that the player says.</summary>
public sealed class ReplicViewModel(string key, IDialogueNoteConditionViewModel? condition = null, bool hasRandomCheck = false)
    : IReplicViewModel
{
    public string Key => key;

    public IDialogueNoteConditionViewModel? Condition => condition;

    public bool HasRandomCheck => hasRandomCheck;
}

/// <summary>View-model of the condition that the player had to meet to say a line of dialogue.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class DialogueNoteConditionViewModel(string key, IEnumerable<string> values) : IDialogueNoteConditionViewModel
{
    public string Key => key;

    public IReadOnlyList<string> Values { get; } = [.. values];
}

/// <summary>View-model of a line of dialogue that another person says.</summary>
public sealed class NpcReplicViewModel(string key, string npcID, string npcIcon, bool hasNpcIcon, bool hasRandomCheck = false)
    : INpcReplicViewModel
{
    public string Key => key;

    public string NpcID => npcID;

    public string NpcIcon => npcIcon;

    public bool HasNpcIcon => hasNpcIcon;

    public bool HasRandomCheck => hasRandomCheck;
}

/// <summary>View-model of a note that buildings of the manor have got more workplaces.</summary>
public sealed class AddedWorkplacesNoteViewModel(IReadOnlyDictionary<ResourceEnum, int> workplaces) : IAddedWorkplacesNoteViewModel
{
    public IReadOnlyDictionary<ResourceEnum, int> Workplaces => workplaces;
}

/// <summary>View-model of a note that buildings in town were unlocked.</summary>
public sealed class BuildingsOpenedNoteViewModel(IReadOnlyList<BuildingType> buildings) : IBuildingsOpenedNoteViewModel
{
    public IReadOnlyList<BuildingType> Buildings => buildings;
}
