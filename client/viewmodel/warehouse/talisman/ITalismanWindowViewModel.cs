using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

/// <summary>Lets the player choose what to feed a talisman, and shows the level that it would reach.</summary>
public interface ITalismanWindowViewModel : IInteractableViewModel
{
    /// <summary>Raised when the preview has changed, and when the animation has ended.</summary>
    event Action OnFakeInfoUpdate;
    event Action StartAnimation;

    IReadOnlyModelItem<ITalismanItemViewModel?> CurrentTalisman { get; }
    IReadOnlyModelItem<InventoryItemEnum> Tab { get; }

    /// <summary>What can be sacrificed on the open tab.</summary>
    IReadOnlyModelItemList<IInventoryItemViewModel> Items { get; }

    /// <summary>What the level after the previewed one would bring.</summary>
    IReadOnlyModelItem<ShowingBonus?> ShowingBonus { get; }

    /// <summary>What the levels up to the previewed one bring, each stat once; nothing if the choice is worth less than a level.</summary>
    IReadOnlyList<ShowingBonus> GainedBonuses { get; }
    int FakeLevel { get; }
    float FakeLevelProgress { get; }
    bool FakeMaxLevel { get; }
    IButtonViewModel InfuseButton { get; }
    IReadOnlyModelItem<bool> AnimationInProgress { get; }

    void ShowEquipment();
    void ShowTalismans();
    void UpgradeTalisman();
    void AnimationDone();
    void Close();
}

/// <summary>The tutorial's infusion, which gains one level whatever is sacrificed.</summary>
public interface ITalismanWindowViewModelInternal
{
    void TutorialSelectItem(ulong id);
    void TutorialUpgradeTalisman();
}
