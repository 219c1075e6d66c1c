namespace Brassfold.Cinderlot.View;

/// <summary>
/// The background and icon of a toast. They show whether the news is good, bad or neutral, even before the player has read the text.
/// </summary>
public sealed record ToastLook(string Kind, string Icon)
{
    /// <summary>How much higher than other toasts this toast appears, in UI units.</summary>
    public float Rise { get; private init; }

    /// <summary>
    /// Returns the background and icon for the toast with this text. By default, these are the ones for toasts that explain why something
    /// is impossible.
    /// </summary>
    public static ToastLook Of(string textKey) => textKey switch
    {
        // These toasts appear higher than others. Otherwise, they would cover the new item.
        "successful_craft_thing" or "successful_craft_many_thing" => new("good", "check-mark") { Rise = 310 },
        "town_adhard_recive_txt" or "expedition_merclist_algorithm_success" or "questlog_followed"
            or "bind_account_done" or "upgrade_bar_done" => new("good", "check-mark"),
        "warehouse_recycleresult" => new("good", "recycle"),
        "auto_control_wait" or "achievements_text_coming_soon" or "general_txt_nonavalable" or "shop_text_no_store"
            or "bar_charinfo_text_needstar" or "daily_quest_locked" or "expedition_merclist_algorithm_less"
            or "expedition_merclist_algorithm_less_mainteam" => new("info", "info"),
        _ when textKey.StartsWith("downtown_building_locked_", StringComparison.Ordinal) => new("info", "info"),
        _ => new("bad", "hazard-sign"),
    };
}
