using Brassfold.Cinderlot.Lib.Model.Arena;
using Brassfold.Cinderlot.Lib.Model.Shop;
using Zelkor.ZelkorLib.Data.Backend;

namespace Brassfold.Cinderlot.Lib.Data;

public static partial class Data
{
    private static Arena LoadArena(Save.V16.Arena? record, IPlayerPublicProfile? profile, Player player, ModelServices services)
    {
        var arena = new Arena(services.Stuff, services.Clock, new Model.Arena.Shop.Shop(services));
        if (profile is not null) ArenaProfiles.Restore(arena, profile);
        if (record is null) return arena;

        arena.DailyWinsAmount = record.DailyWinsAmount;
        arena.DailyRewardTaken = record.DailyRewardTaken;
        arena.DailyRewardTimer.RestoreQuantized(SavedTime.At(record.DailyRewardTimer?.LastTime ?? 0));
        foreach (long enemy in record.LastEnemies)
            arena.LastEnemies.Enqueue(enemy);
        arena.Shop.Restore(
            GetOffered(
                record.ShopStock?.Offers ?? [], "arena offer", NameOf, offer => OfferFactory.CreateArenaShopOffer(offer, player, services)),
            SavedTime.At(record.ShopUpdateTimer?.LastTime ?? 0),
            ByName<ServiceTypeEnum>(record.ManualRefreshIndex));
        return arena;
    }

    private static Save.V16.Arena StoreArena(Arena arena) => new()
    {
        DailyWinsAmount = arena.DailyWinsAmount,
        DailyRewardTaken = arena.DailyRewardTaken,
        DailyRewardTimer = arena.DailyRewardTimer,
        LastEnemies = { arena.LastEnemies },
        ShopStock = GetStock(arena.Shop.Offers.CurrentObjects),
        ShopUpdateTimer = arena.Shop.RefreshTimer,
        ManualRefreshIndex = { ByNumber(arena.Shop.ManualRefreshIndex) },
    };
}
