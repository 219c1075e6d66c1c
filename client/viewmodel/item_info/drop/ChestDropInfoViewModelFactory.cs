/*
 * Turns a chest's drop pools, or a single drop, into cell view-models. Create looks up the pools
 * by the chest's key and calls CreateInfo for each drop with the window, so a click on an item
 * cell opens its details. Callers that omit the window get item cells without a click action.
 */
using Brassfold.Cinderlot.Model.Drop;
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.DropInfo;

/// <summary>Creates cells for the drops of a chest. Items can be clicked only in the window that lists the chest's contents.</summary>
public static class ChestDropInfoViewModelFactory
{
    public static IChestDropInfoViewModel Create(IChestItem chest, IDropInfoWindowViewModel window, IChestContentDatabaseModel database) =>
        new ChestDropInfoViewModel(
            chest,
            database.GetChestDropPools(chest.Key)
                .Select(pool => new DropPoolViewModel([.. pool.Pool.Select(drop => CreateInfo(drop, window))])));

    public static IDropInfoCellContentViewModel CreateInfo(IDropInfo dropInfo, IDropInfoWindowViewModel? window = null)
    {
        // The blueprint and drawing cases must stand before the general item case, which matches
        // any IItemDropInfo. A new kind of drop needs its own case, or it ends in the exception.
        return dropInfo switch
        {
            ICurrencyDropInfo drop => new CurrencyDropInfoCellContentViewModel(drop),
            IResourceDropInfo drop => new ResourceDropInfoCellContentViewModel(drop),
            IItemDropInfo { ItemDropType: ItemDropType.Blueprint } drop => new BlueprintDropInfoCellContentViewModel(drop, Opener(drop)),
            IItemDropInfo { ItemDropType: ItemDropType.Drawing } drop => new DrawingDropInfoCellContentViewModel(drop, Opener(drop)),
            IItemDropInfo drop => new ItemDropInfoCellContentViewModel(drop, Opener(drop)),
            _ => throw new NotSupportedException(
                $"dropType {dropInfo.ItemDropType} not supported by {nameof(ChestDropInfoViewModelFactory)}"),
        };

        // Each action captures its own drop, so the window receives the item of the clicked cell.
        Action? Opener(IItemDropInfo drop) => window is null ? null : () => window.SetItem(drop.Item);
    }
}
