/*
 * Presents a chest and its drop pools to the contents window. Name key, rarity and icon path are
 * computed from the chest on each read, while the pools are filtered and copied once, at
 * construction.
 */
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.DropInfo;

public interface IDropPoolViewModel
{
    IReadOnlyList<IDropInfoCellContentViewModel> Pool { get; }
}

public interface IChestDropInfoViewModel
{
    string NameKey { get; }
    RarityEnum Rarity { get; }
    string IconSpritePath { get; }
    IReadOnlyList<IDropPoolViewModel> DropPools { get; }
}

/// <summary>A group of drops of which the player gets one.</summary>
public sealed record DropPoolViewModel(IReadOnlyList<IDropInfoCellContentViewModel> Pool) : IDropPoolViewModel;

/// <summary>View-model of a chest with its possible contents.</summary>
public sealed class ChestDropInfoViewModel(IChestItem chest, IEnumerable<IDropPoolViewModel> pools) : IChestDropInfoViewModel
{
    public string NameKey => Helper.GetItemNameKey(chest.Key);
    public RarityEnum Rarity => chest.Rarity;
    public string IconSpritePath => Helper.GetInventoryIconPath(chest.GraphicsKey);
    /// <summary>
    /// Pools without drops are left out: pools with 3, 0 and 2 drops give two entries. Copying
    /// enumerates a lazy source just once, so repeated reads return the same cells.
    /// </summary>
    public IReadOnlyList<IDropPoolViewModel> DropPools { get; } = [.. pools.Where(pool => pool.Pool.Count > 0)];
}
