/*
 * Presents the workshop's unlocked and locked rarities to the selection window and keeps a second
 * list for the "new" marks. The two public lists are the workshop's own, so its later changes show
 * here without copying. The constructor fills the notification list, and its bindings then keep
 * that list in step with Rarities.
 */
namespace Brassfold.Cinderlot.Model.Workshop;

public interface IRaritySelectWindowModel : INewNotificationEntitiesHolder
{
    IReadOnlyModelItemList<RarityButtonModel> Rarities { get; }
    IReadOnlyModelItemList<KeyValuePair<RarityEnum, int>> LockedRarities { get; }

    void Close();
}

/// <summary>Lists the unlocked and locked rarities for crafting. Common is always unlocked, so it is never marked as new.</summary>
public sealed class RaritySelectWindowModel : IRaritySelectWindowModel
{
    private readonly ModelItemList<RarityButtonModel> raritiesForNotifications = [];
    private readonly INestedStateMachine windows;

    public RaritySelectWindowModel(INestedStateMachine windows, IWorkshopModel workshop)
    {
        this.windows = windows;
        Rarities = workshop.Rarities;
        LockedRarities = workshop.LockedRarities;
        // The loop handles rarities that are present already, and the two bindings handle those
        // that come or go later. OnUnlocked serves both paths, so Common is left out either way.
        foreach (RarityButtonModel button in Rarities) OnUnlocked(button);
        Rarities.BindToAddItem(OnUnlocked);
        Rarities.BindToRemoveItem(raritiesForNotifications.Remove);
    }

    public IReadOnlyModelItemList<RarityButtonModel> Rarities { get; }
    public IReadOnlyModelItemList<KeyValuePair<RarityEnum, int>> LockedRarities { get; }
    public NewNotificationEntityEnum NewNotificationEntityType => NewNotificationEntityEnum.RarityCraft;
    public IReadOnlyModelItemList<INewNotificationEntity> NewNotificationEntities => raritiesForNotifications;

    public void Close() => windows.Event(ClosableState.CloseButton);

    private void OnUnlocked(RarityButtonModel button)
    {
        if (button.Rarity != RarityEnum.Common) raritiesForNotifications.Add(button);
    }
}
