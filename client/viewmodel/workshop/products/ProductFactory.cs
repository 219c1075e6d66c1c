using Made = Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.ViewModel.Workshop;

/// <summary>Creates the view-model that matches the type of a product.</summary>
public static class ProductFactory
{
    public static Product Create(Made.IProduct product) => product switch
    {
        Made.ICraftMaterialProduct material => new CraftMaterialProduct(material),
        Made.IEquipmentProduct equipment => new EquipmentProduct(equipment),
        Made.IModProduct mod => new ModProduct(mod),
        Made.IQuestItemProduct questItem => new QuestItemProduct(questItem),
        Made.IUniqueEquipmentProduct unique => new UniqueEquipmentProduct(unique),
        Made.ICarUpgradeProduct upgrade => new CarUpgradeProduct(upgrade),
        _ => throw new NotSupportedException($"{product.GetType().Name} is not supported"),
    };
}
