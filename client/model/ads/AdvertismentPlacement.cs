namespace Brassfold.Cinderlot.Model;

/// <summary>The reward for which the player watches a video. Analytics events contain these names.</summary>
public enum AdvertismentPlacement
{
    ads_expedition_return = 1,
    merc_return_timer_skip,
    job_timer_skip,
    ads_recruits_refresh,
    ads_manor_speedup,
    ads_town_hard,
    ads_shop_refresh,
    expedition_currency_double,
    ads_hospital_revive,
    ads_arenatickets,
    ads_fuel_tank,
    ads_mission_reduction,
    ads_mission_complete,
}
