namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The services for which players can pay. <c>tavern_increase_space</c> is not used. The tables use the same names.</summary>
public enum ServiceTypeEnum
{
    car_namechange = 0,
    car_buy = 1,
    tavernrefresh = 2,
    storageupgrade = 3,
    jobslotopen = 4,
    jobpaidrestock = 5,
    tavern_increase_space = 6,
    manor_speedup = 7,
    shop_refresh_soft = 8,
    shop_refresh_hard = 9,
    arena_tickets_refill = 10,
    pvp_shop_refresh_hard = 11,
    pvp_shop_refresh_vtokens = 12,
}
