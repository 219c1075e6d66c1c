using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.View.Tactics;

/// <summary>What a tactic is called on the screen.</summary>
internal static class TacticNames
{
    /// <summary>The player's own words. A tactic that he has not named yet says so in his language.</summary>
    public static string Show(string? name, ILocalization localization) =>
        OwnWords(name) is { Length: > 0 } words ? words : localization.GetText("bar_charinfo_tactics_unnamed");

    /// <summary>Empty until he has named it.</summary>
    public static string OwnWords(string? name) => name is null or TacticModel.NewName ? "" : name;
}
