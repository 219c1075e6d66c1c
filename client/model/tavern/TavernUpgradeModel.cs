/*
 * Holds the price of the next tavern level and guards the upgrade request. SetStartData or
 * UpgradeCostValue supplies the price, UpgradeLevel reserves it and sends the request, and
 * UpgradeSucces ends the wait. The flag upgradeInProcess links these steps: it blocks a second
 * request and bounds the reservation.
 */
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Tavern;

public interface ITavernUpgradeModel
{
    /// <summary>The price of the next level. Null if the tavern has reached its highest level.</summary>
    IReadOnlyModelItem<IPrice?> UpgradeCost { get; }

    IReadOnlyModelItem<bool> UpgradeInProcess { get; }

    void UpgradeLevel();
    void Leave();
}

public interface ITavernUpgradeModelInternal
{
    IPrice? UpgradeCostValue { set; }

    void SetStartData(IPrice? upgradeCost);
    void UpgradeSucces();
}

/// <summary>Upgrades the tavern to its next level. The price is deducted when the response arrives.</summary>
public sealed class TavernUpgradeModel(INestedStateMachine windows, ISoundManagerReceiver sounds, IClient client, IWallet wallet)
    : ITavernUpgradeModel, ITavernUpgradeModelInternal, ISoundEventSource
{
    private readonly ModelItem<IPrice?> upgradeCost = new(null);
    private readonly PendingRequest upgradeInProcess = new(client);

    public IReadOnlyModelItem<IPrice?> UpgradeCost => upgradeCost;
    public IReadOnlyModelItem<bool> UpgradeInProcess => upgradeInProcess;
    public IPrice? UpgradeCostValue { set => upgradeCost.Set(value); }

    public void SetStartData(IPrice? upgradeCost) => UpgradeCostValue = upgradeCost;

    public void UpgradeLevel()
    {
        // A second click during a running request, a null price at the highest level and a price
        // that the player cannot pay all end here silently, before anything is reserved.
        if (upgradeInProcess || upgradeCost.Value is not { } cost || !wallet.CanPay(cost)) return;

        upgradeInProcess.Set(true);
        wallet.ReserveWhile(upgradeInProcess, cost);
        client.Session.UpgradeTavernLevel();
    }

    public void UpgradeSucces()
    {
        // Lowering the flag allows the next UpgradeLevel call. The stored price is not touched
        // here; a new one arrives through UpgradeCostValue.
        upgradeInProcess.Set(false);
        sounds.RaiseEvent(this, AllSounds.Play.Downtown.BuildingUpgrade);
    }

    public void Leave() => windows.Event(ClosableState.CloseButton);
}
