using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.ViewModel;

public interface IItemPriceUnitViewModel : IQuantitativePriceUnitViewModel, ICellContentRarityViewModel;

public interface IModItemPriceUnitViewModel : IItemPriceUnitViewModel;

public interface IBlueprintItemPriceUnitViewModel : IItemPriceUnitViewModel, ICellContentBlueprintViewModel;

/// <summary>Base class for the items in a price. The derived classes differ mainly in how they find the image.</summary>
public abstract class ItemPriceUnitViewModel(IItemPriceUnit unit, IWallet wallet, string iconSpritePath)
    : QuantitativePriceUnitViewModel(unit, wallet), IItemPriceUnitViewModel
{
    public RarityEnum Rarity { get; } = unit.Rarity;

    public override string NameKey { get; } = Helper.GetItemNameKey(unit.ItemKey);

    public override string IconSpritePath => iconSpritePath;

    public static ItemPriceUnitViewModel GetItemPriceUnitViewModel(IItemPriceUnit priceUnit, IWallet wallet) => priceUnit switch
    {
        IModItemPriceUnit unit => new ModItemPriceUnitViewModel(unit, wallet),
        ICraftItemPriceUnit unit => new CraftItemPriceUnitViewModel(unit, wallet),
        IChestItemPriceUnit unit => new ChestItemPriceUnitViewModel(unit, wallet),
        IQuestItemPriceUnit unit => new QuestItemPriceUnitViewModel(unit, wallet),
        IBlueprintItemPriceUnit unit => new BlueprintItemPriceUnitViewModel(unit, wallet),
        _ => throw new NotSupportedException(),
    };
}

public sealed class CraftItemPriceUnitViewModel(ICraftItemPriceUnit unit, IWallet wallet)
    : ItemPriceUnitViewModel(unit, wallet, Helper.GetCraftItemIconPath(unit.ItemKey));

public sealed class ChestItemPriceUnitViewModel(IChestItemPriceUnit unit, IWallet wallet)
    : ItemPriceUnitViewModel(unit, wallet, Helper.GetInventoryIconPath(unit.ItemKey));

public sealed class QuestItemPriceUnitViewModel(IQuestItemPriceUnit unit, IWallet wallet)
    : ItemPriceUnitViewModel(unit, wallet, Helper.GetInventoryIconPath(unit.GraphicsKey));

public sealed class ModItemPriceUnitViewModel(IModItemPriceUnit unit, IWallet wallet)
    : ItemPriceUnitViewModel(unit, wallet, Helper.GetModItemIconPath(unit.ItemKey)), IModItemPriceUnitViewModel
{
    public override string NameKey { get; } = Helper.GetModNameKey(unit.Type);
}

public sealed class BlueprintItemPriceUnitViewModel(IBlueprintItemPriceUnit unit, IWallet wallet)
    : ItemPriceUnitViewModel(unit, wallet, IconOf(unit)), IBlueprintItemPriceUnitViewModel
{
    private static string IconOf(IBlueprintItemPriceUnit unit) => unit.DrawingType switch
    {
        DrawingEnum.ModItemDrawing => Helper.GetModIconPath(unit.GraphicsKey),
        DrawingEnum.CarUpgradeDrawing => Helper.GetCarUpgradeIconPath(unit.GraphicsKey),
        _ => Helper.GetInventoryIconPath(unit.GraphicsKey),
    };
}
