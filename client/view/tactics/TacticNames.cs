using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.View.Tactics;

/// <summary>What a tactic is called on the screen.</summary>
internal static class TacticNames
{
    /// <summary>The player's own words. A tactic that he has not named yet says so in his language.</summary>
    public static string Show(string? name, ILocalization localization) =>
        name is null or "" or TacticModel.NewName ? localization.GetText("bar_charinfo_tactics_unnamed") : name;
}
