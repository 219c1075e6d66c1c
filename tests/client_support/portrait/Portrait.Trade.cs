using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.Tests.Play;

public static partial class Portrait
{
    private static IEnumerable<string> DescribeTrader(HeadlessGame game)
    {
        IVendorModel vendor = game.Get<IShopModel>().VendorModel;
        return vendor.Bonuses
            .Select(bonus => $"trader's bonus {bonus.Key}: {bonus.Value}")
            .Append($"trader {vendor.Level.Value}, {vendor.LevelProgress.Value:0.###}");
    }

    private static IEnumerable<string> DescribeOutpost(HeadlessGame game)
    {
        IAvanpostModel outpost = game.Get<IAvanpostModel>();
        return outpost.ActiveMissions
            .Select(mission => $"mission {mission.Key} in car {mission.CarIndex}, ended early: {mission.CompleteTime == 0}")
            .Concat(outpost.Factions.Select(known => $"faction {known.Key}: {known.FactionLevel.Level}, {known.FactionLevel.Points}"))
            .Append($"fame {outpost.FameLevel.Level}, {outpost.FameLevel.Points}; {outpost.MissionsLimitMax.Value} missions a day")
            .Append($"next slot {outpost.UnlockSlotPrice.Value}");
    }
}
