namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Keeps a player's ad cooldowns: one for each placement, and those that all placements share.</summary>
public sealed class AdCooldowns
{
    public const string ARENA_TICKETS_REFILL_AD_ID = "ad_arena_tickets_refill";
    public const string MANOR_BOOST_PRODUCTION_AD_ID = "manor_boost_production";
    public const string TAVERN_REFRESH_MERCENARIES_AD_ID = "tavern_refresh_mercenaries";
    public const string AVANPOST_COMPLETE_MISSION_AD_ID = "avanpost_complete_mission";
    public const string MAP_FORCE_EVACUATION_AD_ID = "map_force_evacuation";
    public const string DOWNTOWN_GET_HARD_CURRENCY_AD_ID = "downtown_get_hard_currency";
    public const string SHOP_REFRESH_AD_ID = "shop_refresh";
    public const string EXPEDITION_DOUBLE_REWARD_AD_ID = "expedition_double_reward";
    public const string HOSPITAL_HEAL_AD_IS = "ad_hospital_revive";
    public const string PREEXPEDITION_FUEL = "ad_preexpedition_fuel";
    public const string MISSIONS_TIMERSKIP_AD_ID = "ad_missions_timerskip";

    private readonly OrderedDictionary<string, AdCooldown> placements = [];

    public AdCooldowns(IEnumerable<AdCooldown> cooldowns, IEnumerable<AdCooldownGlobal> globalCooldowns)
    {
        GlobalCooldowns = [.. globalCooldowns];
        foreach (AdCooldown placement in cooldowns)
        {
            placements.Add(placement.AdvertismentID, placement);
            foreach (AdCooldownGlobal group in GlobalCooldowns)
                placement.OnAdViewed += group.OnAdViewed;
        }
    }

    /// <summary>The valid placement IDs.</summary>
    public static IReadOnlyList<string> KnownIds { get; } =
    [
        ARENA_TICKETS_REFILL_AD_ID, MANOR_BOOST_PRODUCTION_AD_ID, TAVERN_REFRESH_MERCENARIES_AD_ID, AVANPOST_COMPLETE_MISSION_AD_ID,
        MAP_FORCE_EVACUATION_AD_ID, DOWNTOWN_GET_HARD_CURRENCY_AD_ID, SHOP_REFRESH_AD_ID, EXPEDITION_DOUBLE_REWARD_AD_ID,
        HOSPITAL_HEAL_AD_IS, PREEXPEDITION_FUEL, MISSIONS_TIMERSKIP_AD_ID,
    ];

    public IEnumerable<string> AdvertismentKeys => placements.Keys;

    public IEnumerable<AdCooldown> UnreadyCooldowns => placements.Values.Where(placement => !placement.IsReady);

    public IReadOnlyList<AdCooldownGlobal> GlobalCooldowns { get; }

    public AdCooldown Get(string advertismentId)
    {
        if (string.IsNullOrEmpty(advertismentId)) throw new ArgumentException("advertismentId is null or empty");
        return placements.GetValueOrDefault(advertismentId)
            ?? throw new InvalidOperationException($"Advertisment '{advertismentId}' not found in AdCooldownsBase");
    }

    /// <summary>Returns the cooldown that ends last among those that all ad placements share.</summary>
    public AdCooldownGlobal GetGlobal() => GlobalCooldowns.OrderBy(group => group.GetLongestCooldown().ReadyTime).Last();

    public AdCooldown GetArenaTiketsRefill() => Get(ARENA_TICKETS_REFILL_AD_ID);
    public AdCooldown GetManorBoostProduction() => Get(MANOR_BOOST_PRODUCTION_AD_ID);
    public AdCooldown GetTavernRefreshMercenaries() => Get(TAVERN_REFRESH_MERCENARIES_AD_ID);
    public AdCooldown GetAvanpostCompleteMission() => Get(AVANPOST_COMPLETE_MISSION_AD_ID);
    public AdCooldown GetMapForceEvacuation() => Get(MAP_FORCE_EVACUATION_AD_ID);
    public AdCooldown GetDowntownHardCurrency() => Get(DOWNTOWN_GET_HARD_CURRENCY_AD_ID);
    public AdCooldown GetShopRefresh() => Get(SHOP_REFRESH_AD_ID);
    public AdCooldown GetExpeditionDoubleReward() => Get(EXPEDITION_DOUBLE_REWARD_AD_ID);
    public AdCooldown GetHospitalCooldown() => Get(HOSPITAL_HEAL_AD_IS);
    public AdCooldown GetPreexpeditionFuel() => Get(PREEXPEDITION_FUEL);
    public AdCooldown GetMissionsTimerSkip() => Get(MISSIONS_TIMERSKIP_AD_ID);
}
