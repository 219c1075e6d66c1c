/*
 * Represents one rarity in the rarity window, with its lock, its required level and its own badge.
 * A click goes back to the owning window, which decides whether the rarity may be selected, so a
 * locked button is clickable too. The window that creates the button must also dispose it.
 */
using Brassfold.Cinderlot.ViewModel.NewNotification;

namespace Brassfold.Cinderlot.ViewModel.Workshop;

public interface IRaritySelectWindowRarityButtonViewModel
{
    RarityEnum Rarity { get; }
    bool IsLocked { get; }
    int UnlockLevel { get; }
    INewNotificationViewModel RarityNewNotification { get; }

    void Click();
}

/// <summary>View-model of the button for a rarity in which equipment can be crafted. Locked rarities have a button, too.</summary>
public sealed class RaritySelectWindowRarityButtonViewModel(
    IRaritySelectWindowViewModel window, INewNotificationProvider markers, RarityEnum rarity, bool isLocked, int unlockLevel)
    : IRaritySelectWindowRarityButtonViewModel, IDisposable
{
    public RarityEnum Rarity { get; } = rarity;
    public bool IsLocked => isLocked;
    public int UnlockLevel => unlockLevel;

    /// <summary>
    /// The marker key must equal the rarity's enum name, so renaming an enum member also changes
    /// which markers light this badge.
    /// </summary>
    public INewNotificationViewModel RarityNewNotification { get; } =
        new NewNotificationViewModel(markers, NewNotificationEntityEnum.RarityCraft, predicate: key => key == rarity.ToString());

    public void Click() => window.SelectRarity(Rarity);

    public void Dispose() => RarityNewNotification.Dispose();
}
