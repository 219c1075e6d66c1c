using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.View.Tactics;

/// <summary>Returns the names of tactics for the UI.</summary>
internal static class TacticNames
{
    /// <summary>Returns the name that the player has chosen, or a text that says that the tactic has no name yet.</summary>
    public static string Show(string? name, ILocalization localization) =>
        GetCustomName(name) is { Length: > 0 } words ? words : localization.GetText("bar_charinfo_tactics_unnamed");

    /// <summary>Returns the name that the player has chosen, or an empty string.</summary>
    public static string GetCustomName(string? name) => name is null or TacticModel.NewName ? "" : name;
}
