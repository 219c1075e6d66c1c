/*
 * Names the purposes of payments as constant strings, grouped by area of the game. Such a string
 * is the marker of a Payment, where it takes part in equality and in the output of ToString. Two
 * payments with the same price but different markers are therefore unequal. The wallet corrects
 * balances by price alone and does not look at the marker.
 */
namespace Brassfold.Cinderlot.Model.Price;

/// <summary>The purposes of a <see cref="Payment"/>.</summary>
public static class Spendings
{
    public static class Arena
    {
        public const string Entry = "Spendings.Arena.Entry";
        public const string ForceShopRefresh = "Spendings.Arena.ForceShopRefresh";
    }

    public static class Avanpost
    {
        public const string ForceRefreshMissions = "Spendings.Avanpost.ForceRefreshMissions";
        public const string UnlockMissionsSlot = "Spendings.Avanpost.UnlockMissionsSlot";
        public const string CompleteMissions = "Spendings.Avanpost.CompleteMissions";
    }

    public static class Expedition
    {
        public const string ForceCarReturn = "Spendings.Expedition.ForceCarReturn";
        public const string BuyCar = "Spendings.Expedition.BuyCar";
        public const string RenameCar = "Spendings.Expedition.RenameCar";
        /// <summary>
        /// The value cannot be derived from the constant's name, because it ends in ChargeItem
        /// without "Buy". Search for the value, not the name, in text that contains markers.
        /// </summary>
        public const string BuyChargeItem = "Spendings.Expedition.ChargeItem";
        public const string AddFuelForHard = "Spendings.Expedition.AddFuelForHard";
    }

    public static class Hospital
    {
        public const string HealHero = "Spendings.Hospital.HealHero";
        public const string HealAll = "Spendings.Hospital.HealAll";
    }

    public static class Manor
    {
        public const string UpgradeStorageLevel = "Spendings.Manor.UpgradeStorageLevel";
    }

    public static class Shop
    {
        public const string PurchaseOffer = "Spendings.Shop.PurchaseOffer";
        /// <summary>
        /// Distinct from Arena.ForceShopRefresh, so payments for the two refreshes are unequal even
        /// at the same price.
        /// </summary>
        public const string ForceRefresh = "Spendings.Shop.ForceRefresh";
    }

    public static class Tavern
    {
        public const string BuyHero = "Spendings.Tavern.BuyHero";
        public const string ForcedGenerationOfMercenaries = "Spendings.Tavern.ForcedGenerationOfMercenaries";
        public const string AddTavernExtraCapacity = "Spendings.Tavern.AddTavernExtraCapacity";
    }

    public static class Warehouse
    {
        public const string ExpandInventoryCapacity = "Spendings.Warehouse.ExpandInventoryCapacity";
    }
}
