using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

/// <summary>
/// View-model of the window in which the player upgrades a talisman by using up other items. It shows the level that the talisman would
/// reach.
/// </summary>
public interface ITalismanWindowViewModel : IInteractableViewModel
{
    /// <summary>Raised when the preview of the talisman's new level has changed, and when the upgrade animation has ended.</summary>
    event Action OnFakeInfoUpdate;
    event Action StartAnimation;

    IReadOnlyModelItem<ITalismanItemViewModel?> CurrentTalisman { get; }
    IReadOnlyModelItem<InventoryItemEnum> Tab { get; }

    /// <summary>The items in the open tab that can be used up.</summary>
    IReadOnlyModelItemList<IInventoryItemViewModel> Items { get; }

    /// <summary>The bonus of the first level that the talisman would not yet reach with the selected items.</summary>
    IReadOnlyModelItem<ShowingBonus?> ShowingBonus { get; }

    /// <summary>
    /// The bonuses that the talisman would gain with the selected items, with one entry for each stat or perk. Empty if the selected items
    /// are not enough for another level.
    /// </summary>
    IReadOnlyList<ShowingBonus> GainedBonuses { get; }
    int FakeLevel { get; }
    float FakeLevelProgress { get; }
    bool FakeMaxLevel { get; }
    IButtonViewModel InfuseButton { get; }
    IReadOnlyModelItem<bool> AnimationInProgress { get; }

    void ShowEquipment();
    void ShowTalismans();
    void UpgradeTalisman();

    /// <summary>Shows why the player cannot upgrade the talisman. Shows nothing while an upgrade is in progress.</summary>
    void UpgradeTalismanFailed();

    void AnimationDone();
    void Close();
}

/// <summary>
/// Lets the tutorial select an item and upgrade the talisman with it. In the tutorial, any item raises the talisman by exactly one level.
/// </summary>
public interface ITalismanWindowViewModelInternal
{
    void TutorialSelectItem(ulong id);
    void TutorialUpgradeTalisman();
}
