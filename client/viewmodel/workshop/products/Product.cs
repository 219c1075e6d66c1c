using Made = Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.ViewModel.Workshop;

public interface IProduct : ICellContentIconViewModel, ICellContentNameViewModel
{
    /// <summary>The type of the product. Screens use it in the text key "typeenum_...".</summary>
    string DescriptionKey { get; }

    /// <summary>The text key of the description, without its ending "_desc" or "_craft".</summary>
    string CategoryKey { get; }
    string IconPath { get; }
}

/// <summary>Base class for view-models that show the product of a recipe in a cell.</summary>
public abstract class Product(Made.IProduct product, string key, string typeWord) : IProduct
{
    public string NameKey => Helper.GetItemNameKey(key);
    public string DescriptionKey => typeWord;
    public string CategoryKey => key;
    public virtual string IconPath => Helper.GetProductIconPath(product);
    public string IconSpritePath => IconPath;
}

/// <summary>Base class for products whose type is the first word of their key.</summary>
public abstract class ItemProduct(Made.IItemProduct product) : Product(product, product.ItemKey, product.ItemKey.Split('_')[0]);

public sealed class QuestItemProduct(Made.IQuestItemProduct product) : ItemProduct(product);

public sealed class CraftMaterialProduct(Made.ICraftMaterialProduct product) : ItemProduct(product), ICellContentRarityViewModel
{
    public RarityEnum Rarity { get; } = product.Rarity;
}

public sealed class UniqueEquipmentProduct(Made.IUniqueEquipmentProduct product) : ItemProduct(product), ICellContentRarityViewModel
{
    public RarityEnum Rarity { get; } = product.Rarity;
}

public sealed class EquipmentProduct(Made.IEquipmentProduct product) : Product(product, product.ItemKey, product.EquipmentType);

public sealed class CarUpgradeProduct(Made.ICarUpgradeProduct product) : Product(product, product.UpgradeKey, $"{product.UpgradeType}");

public sealed class ModProduct(Made.IModProduct product)
    : Product(product, Helper.GetModInfoKey(product.ModType), $"{product.ModType}"), ICellContentRarityViewModel
{
    public RarityEnum Rarity { get; } = product.Rarity;

    public override string IconPath { get; } = Helper.GetModIconPath(product.ItemKey.Split('_').ElementAtOrDefault(1) ?? product.ItemKey);
}
