using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Warehouse;

public interface IRecycleByRarityModel
{
    IReadOnlyList<RarityEnum> RecycleOptions { get; }
    IReadOnlyModelItem<bool> CanRecycle { get; }

    void Close();
}

public interface IRecycleByRarityWindowModel : IRecycleByRarityModel
{
    /// <summary>Whether the warehouse contains unlocked equipment of this rarity or lower.</summary>
    bool HasEquipment(RarityEnum rarity);

    void Recycle(RarityEnum rarity, Action<RecycleResult> callback);
}

public interface IRecycleByRarityWindowModelInternal : IRecycleRetryHolder;

/// <summary>Recycles all unlocked equipment in the warehouse up to a selected rarity.</summary>
public sealed class RecycleByRarityWindowModel(INestedStateMachine windows, IWarehouseModel warehouse, LossConfirmation lossConfirmation)
    : IRecycleByRarityWindowModel, IRecycleByRarityWindowModelInternal
{
    public IReadOnlyList<RarityEnum> RecycleOptions { get; } =
        [RarityEnum.Legendary, RarityEnum.Epic, RarityEnum.Rare, RarityEnum.Uncommon, RarityEnum.Common];

    public IReadOnlyModelItem<bool> CanRecycle => warehouse.CanRecycle;

    public RecycleRetry RecycleRetry { get; } = new();

    public void Close() => windows.Event(ClosableState.CloseButton);

    public bool HasEquipment(RarityEnum rarity) => EquipmentUpTo(rarity).Any();

    public void Recycle(RarityEnum rarity, Action<RecycleResult> callback)
    {
        if (!RecycleOptions.Contains(rarity)) throw new ArgumentException($"{rarity} rarity is not supported", nameof(rarity));

        lossConfirmation.Confirm(EquipmentUpTo(rarity), () => RecycleNow(rarity, callback));
    }

    private IEnumerable<IEquipmentItem> EquipmentUpTo(RarityEnum rarity) =>
        warehouse.Items.OfType<IEquipmentItem>().Where(piece => piece.Rarity <= rarity && !piece.IsLocked.Value);

    private void RecycleNow(RarityEnum rarity, Action<RecycleResult> callback)
    {
        warehouse.RecycleByRarity(rarity, force: false).ContinueWithCallbacks(result =>
        {
            switch (result.Status)
            {
                case RecycleResultEnum.Success:
                    callback(result);
                    break;
                case RecycleResultEnum.NotEnoughResourcesSpace:
                    RecycleRetry.Offer(windows, RecycleByRarityState.NotEnoughSpaceForRecycle, RecycleAnyway);
                    break;
                default:
                    Log.Error($"Not implemented RecycleResultEnum - {result.Status}");
                    break;
            }
        });

        void RecycleAnyway() => warehouse.RecycleByRarity(rarity, force: true).ContinueWithCallbacks(callback);
    }
}
