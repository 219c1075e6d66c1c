using static Brassfold.Cinderlot.Lib.Model.Shop.ShopSpecialOfferEventPredicate;

namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>
/// A condition for a special offer. It compares the real money that the player has spent on gem packs with a number from the table.
/// </summary>
public sealed class ShopSpecialOfferEventCurrencyRealSpentPredicate(string key, ConditionType condition, float value, IShop shopModel)
    : ShopSpecialOfferEventPredicate(key, condition, value)
{
    protected override float CurrentValue => (float)shopModel.CurrencyRealSpent;
}

/// <summary>A condition for a special offer. It compares the level of the player's tavern with a number from the table.</summary>
public sealed class ShopSpecialOfferEventTavernLevelPredicate(string key, ConditionType condition, float value, Tavern model)
    : ShopSpecialOfferEventPredicate(key, condition, value)
{
    protected override float CurrentValue => model.Level;
}

/// <summary>A condition for a special offer. It compares the level of the player's workshop with a number from the table.</summary>
public sealed class ShopSpecialOfferEventWorkshopLevelPredicate(string key, ConditionType condition, float value, Workshop.Workshop model)
    : ShopSpecialOfferEventPredicate(key, condition, value)
{
    protected override float CurrentValue => model.Level;
}
