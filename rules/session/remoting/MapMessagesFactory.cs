/*
 * Translates the state of an expedition into messages: the map, its monsters and quests, the car
 * with its fuel, and the price of evacuation. GetMap is the outer step and calls
 * GetMapInfoResponse, which gathers chips, settings and price through the smaller methods. A
 * location without settings makes the whole map message fail.
 */
namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>Describes locations and the map of an expedition to the client.</summary>
public static class MapMessagesFactory
{
    /// <summary>The item that heals the crew on a map.</summary>
    public const string RecreateRequiredItemKey = "questitem_medkit";

    /// <summary>
    /// The table of quest items must have a row with this key, because GetEvacuationPrice takes the
    /// rest of the item's description from it.
    /// </summary>
    private const string EvacuationItemKey = "questitem_aviafuel";

    /// <summary>
    /// MapInfo can be null. The message then has no map details, but still contains OnMap and the
    /// key of the healing item.
    /// </summary>
    public static Msg.Map GetMap(Map map, AdCooldowns adCooldowns, IStuff stuff) => new()
    {
        OnMap = map.OnMap,
        MapInfoResponse = map.MapInfo is null ? null : GetMapInfoResponse(map.MapInfo, adCooldowns, stuff),
        RecreateRequiredItemKey = RecreateRequiredItemKey,
    };

    /// <summary>
    /// The braces around the queries add the chips to collections that the message already has.
    /// GetChip is chosen by the type of the chip, so monsters and quests use different overloads.
    /// </summary>
    public static Msg.MapInfoResponse GetMapInfoResponse(MapInfo mapInfo, AdCooldowns adCooldowns, IStuff stuff) => new()
    {
        Key = mapInfo.Key,
        LocationSettings = GetLocationSettings(mapInfo.Key, stuff),
        MovementCost = mapInfo.MovementCost,
        PlayerPosition = mapInfo.PlayerPosition.ToMessage(),
        Monsters = { mapInfo.Monsters.Select(GetChip) },
        Quests = { mapInfo.Quests.Select(GetChip) },
        FuelInCar = mapInfo.CurrentFuel,
        CarOnMapIndex = mapInfo.CurrentCarIndex,
        EvacuationPrice = PriceMessageFactory.Create(GetEvacuationPrice(stuff)),
        NextAdsReturn = AdCooldownsFactory.GetAdCooldown(adCooldowns.GetMapForceEvacuation(), adCooldowns.GetGlobal().GetLongestCooldown()),
    };

    /// <summary>Describes only the new position of the car, after a quest has moved it on the current map.</summary>
    public static Msg.MapInfoResponse GetMapInfoResponse(Int2 forcedPosition) =>
        new() { PlayerPosition = forcedPosition.ToMessage(), LocationSettings = new(), EvacuationPrice = new() };

    public static Msg.MonsterChipResponse GetChip(MonsterChip chip) =>
        new(chip.Position.ToMessage(), chip.IsHidden, chip.Key, chip.SpawnerID, (int)chip.ThreatLevelEnum, "");

    public static Msg.QuestChipResponse GetChip(QuestChip chip) =>
        new(chip.Position.ToMessage(), chip.IsHidden, chip.Key, chip.SpawnerID, chip.BehaviourKey, chip.Impassible);

    public static Msg.LocationResponse GetLocation(Location location) =>
        new(location.Key, location.TravelCost, location.MovementCost, location.Factions);

    /// <summary>
    /// A missing entry is reported here with its key, instead of as a null that would fail later in
    /// a place that does not know the location.
    /// </summary>
    public static Msg.LocationSettingsResponse GetLocationSettings(string key, IStuff stuff) =>
        stuff.GetLocationSettings(key) ?? throw new KeyNotFoundException($"Location settings for  \"{key}\" not found!");

    /// <summary>
    /// The price is one evacuation item on each map, because the method knows neither the location
    /// nor the player. Rarity and graphics come from the table.
    /// </summary>
    public static Price GetEvacuationPrice(IStuff stuff)
    {
        StuffQuestItems item = stuff.Get<StuffQuestItems>().Row(EvacuationItemKey);
        return new Price(new QuestItemPriceUnit(item.Key, item.Rarity, item.GraphicsKey, amount: 1));
    }
}
